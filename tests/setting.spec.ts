import {
  button,
  enter,
  expect,
  heading,
  loseAnswer,
  openPage,
  SHOP,
  STORE,
  signIn,
  tap,
  test,
  toast,
  top,
} from "./journey";

test("a store closes, gets its first hours, and its setup page follows", async ({ page }) => {
  await signIn(page, SHOP);
  await tap(page, "我的");
  await tap(page, "设置");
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
