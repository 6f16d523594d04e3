import { SHOP } from "../journey";
import { backTo, type Tour, tapFirst } from "./visit";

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
