import type { Page } from "@playwright/test";
import {
  button,
  expect,
  HEAD_OFFICE,
  heading,
  holdRequest,
  loseRequest,
  openPage,
  SHOP,
  STORE,
  signIn,
  tap,
  test,
  top,
} from "./journey";

/** The value below a label. */
const figure = (page: Page, label: string) =>
  top(page).getByRole("term").filter({ hasText: label }).first().locator("+ dd");
const textOf = async (page: Page, label: string) => (await figure(page, label).textContent()) ?? "";
const day = (page: Page) => button(page, /^\d{4}年\d\d月\d\d日$/);

test("a head office steps to a day and a store, finds the same sum by pay method, and chooses a week", async ({
  page,
}) => {
  await signIn(page, HEAD_OFFICE);
  await tap(page, "报表");
  await expect(figure(page, "营业额(元)")).toBeVisible();
  for (let step = 0; step < 2; step++) {
    const before = await day(page).textContent();
    await tap(page, "前一天");
    await expect(day(page)).not.toHaveText(before!);
  }
  await tap(page, "全部门店");
  await page.getByRole("dialog").getByText("海风小馆（滨江店）").click();
  await tap(page, /^(确定|确认)$/);
  await expect(button(page, "海风小馆（滨江店）")).toBeVisible();
  const [date, sum] = [await day(page).textContent(), await textOf(page, "营业额(元)")];
  expect(Number(sum)).toBeGreaterThan(0);

  await tap(page, "查看支付概览");
  await expect(figure(page, "订单金额(元)")).toHaveText(sum);
  await expect(button(page, "海风小馆（滨江店）")).toBeVisible();
  await loseRequest(page, "**/statistics/order");
  await tap(page, "前一天");
  await expect(page.getByText("网络连接失败")).toBeVisible();
  await expect(day(page)).toHaveText(date!);

  await tap(page, "返回");
  await expect(top(page)).toContainText("环比");
  await day(page).click();
  await tap(page, "周");
  await tap(page, "确定");
  await expect(button(page, /日 ~ /)).toBeVisible();
  await expect(button(page, "前一天")).toBeHidden();
  await expect(top(page)).not.toContainText("环比");
  await tap(page, "顾客统计");
  await expect(heading(page, "顾客统计")).toBeVisible();
  await expect(button(page, /日 ~ /)).toBeVisible();
});

test("today's report grows by exactly the meal that is paid, and its discounts lead to their orders", async ({
  page,
}) => {
  await signIn(page, STORE);
  await tap(page, "报表");
  const before = Number(await textOf(page, "营业额(元)"));

  await tap(page, "工作台");
  await tap(page, "点餐");
  await top(page).getByText("A8", { exact: true }).click();
  await tap(page, "4");
  await tap(page, "开台");
  await top(page)
    .getByTestId("dish")
    .filter({ hasText: "海蛎煎" })
    .first()
    .getByRole("button", { name: "增加" })
    .click();
  for (const step of ["下一步", "立即下单", "去结账"]) await tap(page, step);
  await top(page).getByText("现金支付").click();
  await tap(page, "收款");
  await expect(top(page).getByTestId("received")).toContainText("￥32.8");

  await signIn(page, STORE);
  await tap(page, "报表");
  await expect(figure(page, "营业额(元)")).toHaveText((before + 32.8).toFixed(2));

  const today = await day(page).textContent();
  await tap(page, "前一天");
  await expect(day(page)).not.toHaveText(today!);
  await tap(page, "优惠金额(元)");
  await top(page).getByText("整单9折").first().click();
  await expect(heading(page, "订单详情")).toBeVisible();
});

test("a shop's report, its analyses and its goods agree, after a first load that failed", async ({ page }) => {
  await signIn(page, SHOP);
  await loseRequest(page, "**/statistics/trade");
  await tap(page, "经营报表");
  await tap(page, /重试/);
  await expect(figure(page, "实收金额")).toHaveText(/\d/);
  const received = (await textOf(page, "实收金额")).replace("¥ ", "");

  await tap(page, "经营分析");
  await tap(page, "交易汇总");
  await expect(top(page)).toContainText(`合计全部全部${received}`);
  await tap(page, "返回");
  await tap(page, "商品销售");
  await expect(figure(page, "销售金额")).toHaveText(/\.\d\d$/);
  const drinks = await textOf(page, "销售金额");
  await tap(page, "零食");
  await expect(figure(page, "销售金额")).not.toHaveText(drinks);
});

test("on a slow line, a store that is chosen before the figures of a week are there gets that week", async ({
  page,
}) => {
  await signIn(page, HEAD_OFFICE);
  for (const name of ["经营报表", "经营分析", "商品销售", /^实时/, "按周"]) await tap(page, name);
  const held = holdRequest(page, "**/businessIncomeStatistics");
  await button(page, "确认").click();
  const week = await held;
  await button(page, "海风小馆总部").click();
  await top(page).getByText("海风小馆（滨江店）").click();
  await week.continue();
  await expect(button(page, "海风小馆（滨江店）")).toBeVisible();
  await expect(button(page, /^按周/)).toBeVisible();
});

test("pages that are left open overnight turn to the new day", async ({ page }) => {
  await page.clock.install();
  await signIn(page, SHOP);
  const pages: [path: string, request: string, tab?: string][] = [
    ["/homeMain", "**/data/business/total"],
    ["/overviewReportsPage", "**/data/business/total"],
    ["/goodsStatisticsSalesPage", "**/goods/statistics/goods/sales"],
    ["/home", "**/statistics/trade"],
    ["/homeManagementMainPage", "**/statistics/trade"],
    ["/tradeAnalysisPage", "**/zq/statement/statistics"],
    ["/member", "**/statistics/trade"],
    ["/shopMain", "**/statistics/trade", "店铺管理"],
    ["/entrustPage", "**/zq/statement/statistics"],
    ["/entrustReportPage", "**/zq/statement/statistics"],
  ];
  for (const [path, request, tab] of pages) {
    await openPage(page, path);
    if (tab) await tap(page, tab);
    const asked = page.waitForRequest(request);
    await page.clock.fastForward("24:00:00");
    const today = await page.evaluate(() => new Date().toLocaleDateString("sv").replaceAll("-", ""));
    expect((await asked).postData()?.replaceAll("-", ""), path).toContain(today);
  }

  // There is no way back to the day before in a list without a date filter, so it stays there.
  const opened = await page.evaluate(() => new Date().toLocaleDateString("sv"));
  await loseRequest(page, "**/order/discount/list");
  await openPage(page, "/discountOrderListPage");
  await page.clock.fastForward("24:00:00");
  const asked = page.waitForRequest("**/order/discount/list");
  await tap(page, /重试/);
  expect((await asked).postData()).toContain(opened);
});

test("on a narrow screen the charts show large amounts whole, and a single bar stands above its name", async ({
  page,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, STORE);
  const order_channel = ["堂食", "外卖", "微信小程序扫码点餐"].map((name, i) => ({ name, amt: 12345678.5 + i }));
  const data = { order_channel, pay: [{ name: "现金", amt: 88 }] };
  await page.route("**/data/business/total", (route) => route.fulfill({ json: { code: 200, data } }));
  await tap(page, "报表");

  const bars = top(page).getByRole("figure", { name: "支付概览" });
  const middleOf = async (text: string) => {
    const { x, width } = (await bars.getByText(text, { exact: true }).boundingBox())!;
    return x + width / 2;
  };
  await expect.poll(async () => Math.abs((await middleOf("现金")) - (await middleOf("88")))).toBeLessThan(1);

  await tap(page, "经营概览");
  await expect(top(page).getByRole("figure", { name: "订单渠道分布统计" })).toBeVisible();
  for (const text of ["￥12345678.5", "微信小程序扫码点餐"]) {
    const label = top(page).getByText(text);
    expect(await label.evaluate((one) => one.scrollWidth - one.clientWidth), text).toBe(0);
  }
});
