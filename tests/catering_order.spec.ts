import type { Page } from "@playwright/test";
import {
  button,
  expect,
  HEAD_OFFICE,
  heading,
  loseAnswer,
  openPage,
  STORE,
  settled,
  signIn,
  tap,
  test,
  top,
} from "./journey";

const cards = (page: Page, text: string | RegExp) => top(page).getByRole("article").filter({ hasText: text });
/** One with several dishes, without a discount or a refund. */
const wholeOrder = (page: Page) =>
  cards(page, /共[2-9]份菜品/)
    .filter({ hasNot: page.locator("s") })
    .first();

test("an order is found by its cashier and refunded, in part and then whole", async ({ page }) => {
  await signIn(page, STORE);
  const received = page.getByTestId("received");
  const before = await received.textContent();
  await tap(page, "订单管理");
  await tap(page, "筛选");
  const namesakes = button(page, "陈伟");
  await namesakes.first().click();
  await expect(namesakes.first()).toHaveAttribute("aria-pressed", "true");
  await expect(namesakes.last()).toHaveAttribute("aria-pressed", "false");
  await tap(page, "已完成");
  await tap(page, "确定");

  await wholeOrder(page).click();
  await expect(top(page).getByText("操作员陈伟")).toBeVisible();
  await tap(page, "退款");
  await expect(button(page, "退款")).toBeDisabled();
  await button(page, "增加").first().click();
  for (const whole of [false, true]) {
    if (whole) {
      await tap(page, "退款");
      await tap(page, "全选");
    }
    await tap(page, /^退款￥/);
    await tap(page, "确认");
    await expect(top(page).getByText(whole ? /· 已退款 ￥\d/ : /· 部分退款 ￥\d/)).toBeVisible();
  }
  await expect(button(page, "退款")).toHaveCount(0);

  await tap(page, "订单列表");
  await expect(cards(page, "已退款").first()).toBeVisible();
  await tap(page, "首页");
  await expect(received).not.toHaveText(before!);
});

test("a head office sees a store's order, and cannot refund it", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "orderManagerPage");
  await tap(page, "筛选");
  await tap(page, "已完成");
  await tap(page, "确定");
  await wholeOrder(page).click();
  await expect(top(page).getByText(/^操作员/)).toBeVisible();
  await expect(button(page, "退款")).toHaveCount(0);
});

test("a takeaway order goes from the first bell to the guest, on its card, in the search and on its page", async ({
  page,
}) => {
  await signIn(page, STORE);
  await openPage(page, "/takeoutOrderPage");
  await tap(page, "待接单");
  const waiting = cards(page, "自营外卖");
  await expect(waiting).toHaveCount(1);
  const title = (await waiting.getByRole("heading").textContent())!;
  await loseAnswer(page, "**/order/status/change");
  const accepted = page.waitForRequest("**/order/status/change");
  await waiting.getByRole("button", { name: "确认接单" }).click();
  await expect(waiting).toHaveCount(0);

  await tap(page, "全部");
  const order = cards(page, title).first();
  await tap(page, "搜索订单");
  await top(page)
    .getByPlaceholder("输入订单号")
    .fill((await accepted).postDataJSON().order_no);
  await page.keyboard.press("Enter");
  await tap(page, "出餐");
  await expect(button(page, "开始配送")).toBeVisible();
  await tap(page, "取消");
  await expect(heading(page, "外卖订单")).toBeVisible();
  await expect(order).toContainText("已出餐");
  await order.click();
  await expect(top(page).getByRole("heading", { name: "订单详情" })).toBeVisible();
  await tap(page, "开始配送");
  await expect(order).toContainText("配送中");
  await order.getByRole("button", { name: "配送完成" }).click();
  await expect(order).toContainText("已完成");
});

test("a second tap does not take the order's next step, and the next order's button works at once", async ({
  page,
}) => {
  await signIn(page, STORE);
  await openPage(page, "/takeoutOrderPage");
  const accept = button(page, "确认接单");
  const { x, y, width, height } = (await accept.first().boundingBox())!;
  await page.evaluate(() => {
    const now = performance.now(); // a busy machine may take longer than the place rests
    performance.now = () => now;
  });
  for (let taps = 0; taps < 2; taps++) {
    await page.touchscreen.tap(x + width / 2, y + height / 2);
    await settled(page);
  }
  await expect(top(page).getByRole("article").first()).toContainText("待出餐");
  const waiting = await accept.count();
  await accept.first().click();
  await expect(accept).toHaveCount(waiting - 1);
});

test("the rice beside a weighed fish is refunded alone, and once, although the response is lost; then the fish", async ({
  page,
}) => {
  await signIn(page, STORE);
  await tap(page, "订单管理");
  await cards(page, "￥72.40").filter({ hasText: "已完成" }).first().click();
  await tap(page, "退款");
  await tap(page, "全选");
  await loseAnswer(page, "**/order/refund");
  await tap(page, "退款￥2.00");
  await tap(page, "确认");
  await expect(page.getByText("退款成功")).toBeVisible();
  await tap(page, "退款");
  await expect(top(page).getByRole("listitem")).toHaveText([/石斑鱼￥70.40 x0.8/]);
  await tap(page, "增加");
  await tap(page, "退款￥70.40");
  await tap(page, "确认");
  await expect(heading(page, "订单详情")).toBeVisible();
  await expect(button(page, "退款")).toHaveCount(0);
});
