import type { Page } from "@playwright/test";
import { button, HEAD_OFFICE, SHOP, tap, top } from "../journey";
import type { Tour } from "./visit";

const edit = (page: Page) => button(page, "编辑").first().click();
const bill = (no: string) => (page: Page) => top(page).getByText(no).click();

export default [
  {
    account: SHOP,
    visits: [
      ["/gatingListPage"],
      ["/gatingUpdatePage", edit],
      ["/gatingAddPage"],
      ["/monitorListPage"],
      ["/monitorUpdatePage", edit],
      ["/monitorAddPage"],
      ["/weShopPage"],
      ["/weShopBindPage", edit],
      ["/weShopRecordListPage"],
      ["/weShopRecordDetailPage", bill("PYD20010002")],
      ["/weShopRecordCreatePage", (page) => tap(page, "返回").then(() => bill("PYD20010004")(page))],
      ["/weShopRecordGoodsEditPage", (page) => button(page, /x\d/).first().click()],
    ],
  },
  { account: HEAD_OFFICE, visits: [["/ybBindingPage"], ["/ybBindingFormPage"]] },
] satisfies Tour[];
