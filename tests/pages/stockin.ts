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
      ["/stockInRecordListPage"],
      ["/stockInRecordDetailPage", tapFirst("编辑")],
      ["/stockInRecordGoodsEditPage", tapFirst(/x\d/)],
      ["/stockInRecordCreatePage", backTo("再次采购")],
      ["/stockInRecordSelectPage", tapFirst("开始入库")],
      ["/stockInGoodsEditPage", tapFirst(/x\d/)],
      ["/stockInGoodsManagerPage", backTo("选择商品")],
      ["/stockInGoodsSearchPage", tapFirst("请输入商品条码")],
    ],
  },
] satisfies Tour[];
