import {
  button,
  enter,
  expect,
  heading,
  loseAnswer,
  loseRequest,
  openPage,
  SHOP,
  STORE,
  shows,
  signIn,
  tap,
  test,
  toast,
  top,
} from "./journey";

test("a store closes, gets its first hours, and its setup page follows", async ({ page }) => {
  await signIn(page, SHOP);
  await tap(page, "我的");
  await loseRequest(page, "**/store");
  await tap(page, "设置");
  await tap(page, /门店信息未能加载/);
  await expect(heading(page, "屿上便利（沙坡尾店）")).toBeVisible();
  await tap(page, /营业状态/);
  await tap(page, "删除");
  await tap(page, "取消");
  await expect(button(page, "营业中")).toHaveAttribute("aria-pressed", "true");
  await tap(page, "闭店");
  await expect(button(page, "闭店")).toHaveAttribute("aria-pressed", "true");
  await tap(page, "门店设置");
  await expect(button(page, /营业状态/)).toContainText("闭店");

  await tap(page, /堂食设置/);
  await tap(page, "营业时间");
  for (const name of ["新增营业时间", "日", "新增时间", "确定", "完成"]) await tap(page, name);
  await expect(toast(page, "保存成功")).toBeVisible();
  await expect(button(page, /营业时间/)).toContainText("00:00~");
  await top(page).getByRole("switch").click();
  await expect(button(page, /营业时间/)).toBeHidden();
  await tap(page, "门店设置");
  await expect(button(page, /堂食设置/)).toContainText("休息中");
});

test("a cloud printer is bound and unbound; a Bluetooth printer is connected, prints, and is back after a restart", async ({
  page,
}) => {
  await signIn(page, SHOP);
  await tap(page, "我的");
  await tap(page, "打印设置");
  await tap(page, "+飞鹅打印机");
  await top(page).getByLabel("设备编号").fill("922500001");
  await top(page).getByLabel("设备秘钥").fill("k3y");
  await tap(page, "绑定");
  await tap(page, /922500001/);
  await tap(page, "解绑");
  await expect(button(page, /已绑定/)).toHaveText([/931804226/]);

  for (const name of ["+蓝牙打印机", /蓝牙名称/, /\w\w:\w\w:/, "确定", "连接"]) await tap(page, name);
  await expect(button(page, /【蓝牙】.*已连接/)).toBeVisible();
  const panel = await page.context().newPage();
  await panel.goto("/backend/panel");
  await panel.getByRole("button", { name: "零售收款" }).click();
  await expect(panel.getByRole("figure")).toContainText("收款单据");

  await page.reload();
  await expect(panel.getByText("等待连接")).toBeVisible();
  await expect(panel.getByText("已连接到应用")).toBeVisible({ timeout: 10_000 });
  await panel.close();
});

test("a printer whose binding got no response is in the list all the same", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/printerSetting");
  await shows(page, "931804226");
  await tap(page, "+飞鹅打印机");
  await top(page).getByLabel("设备编号").fill("922500001");
  await top(page).getByLabel("设备秘钥").fill("k3y");
  await loseAnswer(page, "**/feiePrintBind");
  await loseRequest(page, "**/findFeiePrint");
  await tap(page, "绑定");
  await tap(page, "知道了");
  await tap(page, "关闭");
  await tap(page, /922500001/);
  await loseAnswer(page, "**/feiePrintUnBind");
  await tap(page, "解绑");
  await expect(button(page, /已绑定/)).toHaveText([/931804226/]);
});

test("hours until 24:00 are reached without the business status, and survive their wheel", async ({ page }) => {
  await signIn(page, STORE);
  await page.route("**/store/business", (route) => route.fulfill({ json: { code: 500, msg: "系统繁忙" } }));
  const open_times = [{ weeks: [1], times: [{ start_time: "18:00", end_time: "24:00" }] }];
  const data = { fetch_config: { fetch_status: 0, fetch_open_time: { open_times } } };
  await page.route("**/store/config", (route) => route.fulfill({ json: { code: 200, data } }));
  await openPage(page, "/storeSetupPage");
  await shows(page, "门店信息未能加载");
  for (const name of [/自提设置/, /营业时间/, "18:00~24:00", /结束时间/]) await tap(page, name);
  await shows(page, /^24时$/);
  await tap(page, "确定");
  await expect(button(page, /结束时间/)).toContainText("24:00");
});

test("a shift is handed over though the response is lost, and is found in the records", async ({ page }) => {
  await signIn(page, STORE);
  await tap(page, "工作台");
  await tap(page, "交接班");
  await loseAnswer(page, "**/shifts/save");
  await tap(page, "交班退出");
  await expect(toast(page, "交班成功")).toBeVisible();
  await enter(page, STORE);
  await expect(page.getByTestId("received")).toBeVisible();
  await openPage(page, "/shiftsRecordsPage");
  const shift = top(page)
    .getByRole("article")
    .filter({ hasText: /21:30:00 - \d/ });
  const [amount] = /\d+\.\d\d/.exec((await shift.textContent()) ?? "")!;
  await shift.click();
  await expect(heading(page, "林小海")).toBeVisible();
  await expect(button(page, /收款金额/)).toContainText(`${amount}元`);
});
