import { SHOP } from "../journey";
import { backTo, type Tour, tapFirst } from "./visit";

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
