import { SHOP } from "../journey";
import { backTo, type Tour, tapFirst } from "./visit";

export default [
  {
    account: SHOP,
    visits: [
      ["/stockAdjustRecordListPage"],
      ["/stockAdjustRecordDetailPage", tapFirst("编辑")],
      ["/stockAdjustRecordGoodsEditPage", tapFirst(/x\d/)],
      ["/stockAdjustRecordCreatePage", backTo("再次调整")],
      ["/stockAdjustGoodsEditPage", tapFirst(/x\d/)],
      ["/stockAdjustGoodsManagerPage", backTo("选择商品")],
      ["/stockAdjustGoodsSearchPage", tapFirst("请输入商品条码")],
    ],
  },
] satisfies Tour[];
