import { SHOP, top } from "../journey";
import { backTo, type Tour, tapFirst } from "./visit";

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
      ["/returnGoodsManagerPage", backTo("选择商品")],
      ["/returnSearchGoodsPage", tapFirst("请输入商品条码")],
      ["/returnRelationOrderPage"],
    ],
  },
] satisfies Tour[];
