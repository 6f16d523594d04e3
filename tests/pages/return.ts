import type { Page } from "@playwright/test";
import { button, SHOP, tap, top } from "../journey";
import type { Tour } from "./visit";

const tapFirst = (name: string | RegExp) => (page: Page) => button(page, name).first().click();

async function backToPicker(page: Page) {
  await tap(page, "返回");
  await tap(page, "选择商品");
}

export default [
  {
    account: SHOP,
    visits: [
      ["/returnGoodsPage"],
      [
        "/returnRecordDetailPage",
        (page) =>
          top(page)
            .getByText(/^TH\d+$/)
            .first()
            .click(),
      ],
      ["/returnAddPage", tapFirst("编辑")],
      ["/returnSelectPage", tapFirst("开始入库")],
      ["/returnGoodsEditPage", tapFirst(/x \d/)],
      ["/returnGoodsManagerPage", backToPicker],
      ["/returnSearchGoodsPage", tapFirst("请输入商品条码")],
      ["/returnRelationOrderPage"],
    ],
  },
] satisfies Tour[];
