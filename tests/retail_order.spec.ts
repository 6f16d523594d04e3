import { readFileSync } from "node:fs";
import type { Page } from "@playwright/test";
import { prepareZXingModule, readBarcodes } from "zxing-wasm/reader";
import { button, enterCode, expect, heading, openPage, SHOP, signIn, tap, test, toast, top } from "./journey";
import { openSample } from "./pages/retail_order";

const scan = (page: Page, code: string) => enterCode(page, code, "");

test.beforeEach(({ page }) => signIn(page, SHOP));

test("a payment whose response is lost is found by a query, and stands once among the orders", async ({ page }) => {
  await openPage(page, "/collection");
  for (const key of ["1", "2", "+", "3", "收款"]) await tap(page, key);
  await scan(page, "190000000000000005");
  await expect(toast(page, "支付码不合法")).toBeVisible();
  await scan(page, "130000000000000005");
  await expect(toast(page, "支付成功")).toBeVisible();
  await tap(page, "订单管理");
  await expect(top(page).locator("article", { hasText: "订单来源：APP" })).toHaveText([/微信支付： ¥15\.0$/]);
});

test("a collection whose outcome stayed unknown is found after a restart, and not taken again", async ({ page }) => {
  const begin = async () => {
    await openPage(page, "/collection");
    for (const key of ["7", "7", "收款"]) await tap(page, key);
  };
  await begin();
  await page.route("**/pay/query", (route) => route.abort());
  await scan(page, "130000000000000005");
  await tap(page, "不再等待");
  await tap(page, "知道了");
  await signIn(page, SHOP);
  await begin();
  // A code that was not charged can be scanned again.
  for (let scans = 0; scans < 2; scans++) {
    await scan(page, "130000000000000001");
    await expect(heading(page, "上一笔收款结果未知")).toBeVisible();
    await tap(page, "取消");
  }
  await page.unroute("**/pay/query");
  await scan(page, "130000000000000001");
  await expect(top(page).getByText(/上一笔收款 ￥77.00（.*）已成功。还要再收款 ￥77.00 吗？/)).toBeVisible();
  await tap(page, "不再收款");
  await tap(page, "订单管理");
  await expect(top(page).locator("article", { hasText: "订单来源：APP" })).toHaveText([/¥77\.0$/]);
});

test("one piece of a discounted line is refunded, and going back offers no second refund", async ({ page }) => {
  await openPage(page, "/order");
  await openSample(page);
  await tap(page, "主动退款");
  await top(page).getByRole("radio", { name: "退货退款" }).click();
  await tap(page, "下一步");
  await top(page).getByRole("checkbox", { name: "馅饼" }).click();
  await button(page, "增加").first().click();
  await tap(page, "下一步");
  await tap(page, "确认退款");
  await expect(top(page).getByText("￥ 16.66（退款至账户余额）")).toBeVisible();
  await expect(top(page).getByText("x 1", { exact: true })).toBeVisible();

  await tap(page, "返回");
  await expect(top(page)).toContainText("订单已退款¥16.66");
  await expect(button(page, "主动退款")).toHaveCount(0);
  await tap(page, "返回");
  await expect(top(page).locator("article").first()).toContainText("退款成功");
});

test("a plate is bound, and its saved poster reads back", async ({ page }) => {
  const address = "https://pay.example.com/pay?code=88260101";
  await openPage(page, "/storeCodeList");
  await tap(page, "绑定");
  await scan(page, address);
  await tap(page, /编码：88260101/);
  const [download] = await Promise.all([page.waitForEvent("download"), tap(page, "保存收款码图片")]);
  await expect(heading(page, "保存成功")).toBeVisible();

  const wasmBinary = readFileSync("node_modules/zxing-wasm/dist/reader/zxing_reader.wasm").buffer as ArrayBuffer;
  prepareZXingModule({ overrides: { wasmBinary } });
  const codes = await readBarcodes(readFileSync(await download.path()));
  expect(codes.map(({ text }) => text)).toEqual([address]);
});
