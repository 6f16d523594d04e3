import type { Page } from "@playwright/test";
import { button, SHOP, tap } from "../journey";
import type { Tour } from "./visit";

const tapFirst = (name: string | RegExp) => (page: Page) => button(page, name).first().click();
/** Leaves the page of the visit before. */
const backTo = (name: string | RegExp) => async (page: Page) => {
  await tap(page, "返回");
  await tapFirst(name)(page);
};

export default [
  {
    account: SHOP,
    visits: [
      ["/stockTransferRecordListPage"],
      ["/stockTransferRecordDetailPage", tapFirst("编辑")],
      ["/stockTransferRecordGoodsEditPage", tapFirst(/--\/--/)],
      ["/stockTransferRecordCreatePage", backTo("编辑")],
      ["/stockTransferGoodsEditPage", tapFirst(/x\d/)],
      ["/stockTransferGoodsManagerPage", backTo("选择商品")],
      ["/stockTransferGoodsSearchPage", tapFirst("请输入商品条码")],
    ],
  },
] satisfies Tour[];
