import type { Page } from "@playwright/test";
import { button, HEAD_OFFICE, heading, openPage, SHOP, tap, top } from "../journey";
import type { Tour } from "./visit";

/** The shop's order with a member, weighed goods and a discounted line. */
export const openSample = (page: Page) =>
  top(page).locator("article", { hasText: "康丽娟" }).filter({ hasText: "69.95" }).first().click();

async function toMoney(page: Page) {
  await openPage(page, "/order");
  await top(page)
    .locator("article", { hasText: "现金支付" })
    .filter({ hasText: /¥10\.0$/ })
    .first()
    .click();
  await tap(page, "主动退款");
  await tap(page, "下一步");
}
async function toGoods(page: Page) {
  await top(page).getByRole("radio", { name: "退货退款" }).click();
  await tap(page, "下一步");
  await top(page).getByRole("checkbox", { name: "全选" }).click();
}
async function toRefundDetail(page: Page) {
  await tap(page, "确认退款");
  await heading(page, "退款详情").waitFor();
  await button(page, "复制").first().waitFor();
}

const plate = { from: 0, cacheKey: "88260031", cacheUrl: "https://pay.example.com/pay?code=88260031" };

export default [
  {
    account: SHOP,
    visits: [
      ["/order"],
      ["/orderDetail", openSample],
      ["/orderRefund", (page) => tap(page, "主动退款")],
      ["/orderRefundGoods", toGoods],
      ["/orderRefundConfirm", (page) => tap(page, "下一步")],
      ["/orderRefundDetail", toRefundDetail],
      ["/orderRefundMoney", toMoney],
      ["/scanCodeRefund"],
      ["/storeCodeList"],
      ["/qrCodePage"],
      ["/qrCodeDetailPage", { ...plate, cacheMsg: "屿上便利（沙坡尾店）" }],
    ],
  },
  {
    account: HEAD_OFFICE,
    visits: [
      ["/order"],
      ["/orderFilter", (page) => tap(page, "自定义查询")],
      ["/collection"],
      ["/remark"],
      ["/QRCodePayPage", { totalAmount: "15.0", unDiscountAmount: "", merchantCode: "S001", orderRemark: "" }],
    ],
  },
] satisfies Tour[];
