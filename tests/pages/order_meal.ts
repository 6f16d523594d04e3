import type { Page } from "@playwright/test";
import { HEAD_OFFICE, openPage, STORE, tap, top } from "../journey";
import type { Tour } from "./visit";

const taps =
  (...names: string[]) =>
  async (page: Page) => {
    for (const name of names) await tap(page, name);
  };

async function seat(page: Page) {
  await top(page).getByText("A8", { exact: true }).click();
  await taps("4", "开台")(page);
}

async function orderDish(page: Page) {
  await top(page).getByRole("button", { name: "增加" }).first().click();
  await tap(page, "下一步");
}

async function payInCash(page: Page) {
  await top(page).getByText("现金支付").click();
  await tap(page, "收款");
}

async function seatAtPayFirstStore(page: Page) {
  await tap(page, "海风小馆总部");
  await tap(page, /滨江店/);
  await taps("工作台", "点餐")(page);
  await seat(page);
}

export default [
  {
    account: STORE,
    visits: [
      ["/orderSelectTablePage", taps("工作台", "点餐")],
      ["/orderMealManagerPage", seat],
      ["/orderMealSearchPage", taps("输入菜品名称")],
      ["/memberSelectPage", { merchantCode: "S001", memberId: null }],
      ["/orderCouponScanPage"],
      ["/orderMealBookPage", (page) => openPage(page, "/orderMealManagerPage").then(() => orderDish(page))],
      ["/orderMealDetailPage", taps("立即下单")],
      ["/orderMealPayPage", taps("去结账")],
      ["/orderMealResultPage", payInCash],
    ],
  },
  {
    account: HEAD_OFFICE,
    visits: [["/orderMealPrePayPage", (page) => seatAtPayFirstStore(page).then(() => orderDish(page))]],
  },
] satisfies Tour[];
