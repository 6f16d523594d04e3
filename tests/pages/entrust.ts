import type { Page } from "@playwright/test";
import { SHOP, tap, top } from "../journey";
import { type Tour, tapFirst } from "./visit";

const openCard = (text: RegExp) => (page: Page) =>
  top(page).getByRole("article").filter({ hasText: text }).first().click();

export default [
  {
    account: SHOP,
    visits: [
      ["/entrustPage"],
      ["/entrustOverPage", (page) => tap(page, "关闭手动托管")],
      ["/entrustTimePage", { timed: true }],
      ["/entrustReportPage"],
      ["/entrustHotGoodsPage", tapFirst("更多")],
      ["/entrustRecordPage"],
      ["/entrustRecordDetailsPage", openCard(/总收款额/)],
      ["/entrustRecordHotGoodsPage", tapFirst("更多")],
      ["/entrustOrderPage"],
      ["/entrustOrderDetailsPage", openCard(/已支付/)],
      ["/inAndOutRecordPage"],
      ["/inoutRecordDetailsPage", openCard(/已购物/)],
      ["/entrustRevisePricePage"],
      ["/entrustRevisePriceDetailsPage", openCard(/单号/)],
      ["/entrustQrCodePage"],
      ["/entrustQrCodeDetailsPage", tapFirst(/前门 码类型/)],
    ],
  },
] satisfies Tour[];
