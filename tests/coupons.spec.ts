import type { Page } from "@playwright/test";
import { expect, loseAnswer, openPage, SHOP, STORE, signIn, tap, test, top } from "./journey";

/** Types a code below the camera's picture. */
async function enter(page: Page, code: string) {
  await top(page).getByRole("textbox").fill(code);
  await page.keyboard.press("Enter");
}

/** From the store's own coupons to those of outside platforms. */
async function changeKind(page: Page) {
  await tap(page, /切换至三方券/);
  await expect(top(page).getByRole("heading", { name: "第三方核销" })).toBeVisible();
}

test("an exchange coupon and a group-buying coupon are written off, each once", async ({ page }) => {
  await signIn(page, STORE);
  await tap(page, "扫码核销");
  await expect(top(page).getByRole("heading", { name: "兑换券核销" })).toBeVisible();
  await enter(page, "DH20261001");
  await expect(top(page)).toContainText("确认核销生日赠饮券么？");
  await tap(page, "确认");
  await expect(top(page)).toContainText("核销凭据");
  await expect(top(page)).toContainText("陈志远");
  await tap(page, /继续核销/);
  await enter(page, "DH20261001");
  await expect(page.getByText("已使用")).toBeVisible();

  await enter(page, "DH20261002");
  const givenAway = { code: 200, data: { coupon_status: 7 } }; // its member gives it away while the question is open
  await page.route("**/coupon/exchange/query", (route) => route.fulfill({ json: givenAway }), { times: 1 });
  await tap(page, "确认");
  await expect(page.getByText("转赠中")).toBeVisible();

  await loseAnswer(page, "**/coupon/exchange/consume");
  await enter(page, "DH20261002");
  await tap(page, "确认");
  await expect(top(page)).toContainText("核销凭据");
  await tap(page, /继续核销/);

  await changeKind(page);
  await enter(page, "MT600100200302");
  await expect(top(page)).toContainText("确认核销双人海味套餐 么？");
  await tap(page, "确认");
  await expect(top(page)).toContainText("核销成功!");
  await tap(page, /继续核销/);
  await changeKind(page);
  await enter(page, "MT600100200302");
  await expect(page.getByText("券码不存在或已使用")).toBeVisible();

  await loseAnswer(page, "**/market/coupon/consume");
  await enter(page, "MT600100200301");
  await tap(page, "确认");
  await expect(top(page)).toContainText("核销结果未知");
});

test("a shop writes off card coupons and pickup codes, each as its kind", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/verificationPage");
  for (const [kind, code, result] of [
    ["自提核销", "KQ10001", "核销失败"],
    ["卡券核销", "KQ10001", "核销成功"],
    ["卡券核销", "KQ10001", "核销失败"],
    ["自提核销", "ZT8801", "核销成功"],
  ] as const) {
    await tap(page, kind);
    await enter(page, code);
    await expect(page.getByText(result)).toBeVisible();
  }
  await tap(page, "核销记录");
  await expect(page.getByRole("article")).toHaveText(["满20减3元优惠券编号：31001"]);
});
