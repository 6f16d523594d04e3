import {
  button,
  enterCode,
  expect,
  HEAD_OFFICE,
  heading,
  openPage,
  SHOP,
  signIn,
  tap,
  test,
  toast,
  top,
} from "./journey";

test("a head office hands a store over, follows a customer, refunds them once and takes the store back", async ({
  page,
}) => {
  const card = (text: string | RegExp) => top(page).getByRole("article").filter({ hasText: text }).first();
  const value = (label: string) => top(page).getByRole("term").filter({ hasText: label }).first().locator("+ dd");
  await signIn(page, HEAD_OFFICE);
  await tap(page, "工作台");
  await tap(page, "托管服务");
  await expect(heading(page, "托管服务")).toBeVisible();
  await tap(page, "海风小馆总部");
  await top(page).getByText("海风小馆（中山路店）").click();
  await tap(page, "开启托管");
  await tap(page, "确定");
  await expect(top(page)).toContainText("[手动托管中]");
  await page.request.post("/backend/panel/event", { data: { alias: "H001", name: "托管门店来一位顾客" } });

  await tap(page, "出入记录");
  await card("1笔，共20.0元").click();
  await expect(value("实收金额")).toHaveText("¥ 18微信支付");
  await tap(page, "视频回看");
  await expect(toast(page, "当前设备不支持视频回看")).toBeVisible();
  await tap(page, "返回");
  await tap(page, "返回");

  await tap(page, "托管订单");
  await card("共 4 件商品 共¥20.0").click();
  await expect(value("优惠金额")).toHaveText("¥ 2.0");
  await tap(page, "返回");
  await tap(page, "返回");

  await tap(page, "调款单");
  await card("多扫了一瓶").getByText("退款 ¥5.0").click();
  await expect(heading(page, "退款，待审核")).toBeVisible();
  await tap(page, "审核");
  await tap(page, "确定");
  await expect(heading(page, "退款，已退款")).toBeVisible();
  await tap(page, "返回");
  await expect(card("多扫了一瓶")).toContainText("已退款");
  await expect(card("多扫了一瓶").getByRole("button")).toHaveCount(0);
  await tap(page, "返回");

  await tap(page, "关闭手动托管");
  await expect(value("支付金额(元)")).toHaveText("20.0");
  await expect(value("成功退款金额(元)")).toHaveText("5.0");
  await top(page).getByText("支付金额(元)").click();
  await expect(heading(page, "资产")).toBeVisible();
  await expect(top(page)).toContainText("海风小馆（中山路店）");
  await tap(page, "返回");
  await tap(page, "结束托管");
  await expect(top(page)).toContainText("依各店运营状态恢复门禁使用");
  await tap(page, "确定");
  await expect(button(page, "开启托管")).toBeVisible();
});

test("a shop binds a door code and saves its poster, and ends a period of which there is no record", async ({
  page,
}) => {
  await signIn(page, SHOP);
  await openPage(page, "/entrustPage");
  await tap(page, "店铺门禁/收银台码");
  await tap(page, "绑码");
  await enterCode(page, "https://door.example.com/open?orId=80001");
  await tap(page, "查看店铺后门禁码");
  await Promise.all([page.waitForEvent("download"), tap(page, "保存图片")]);
  await tap(page, "知道了");
  await tap(page, "返回");
  await tap(page, "返回");

  await page.route("**/selectDistributeById", (route) => route.fulfill({ json: { code: "SUCCESS", result: null } }));
  await tap(page, "关闭手动托管");
  await tap(page, "结束托管");
  await tap(page, "确定");
  await expect(button(page, "开启托管")).toBeVisible();
});
