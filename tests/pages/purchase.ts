import { HEAD_OFFICE } from "../journey";
import { backTo, type Tour, tapFirst } from "./visit";

export default [
  {
    account: HEAD_OFFICE,
    visits: [
      ["/purchaseRecordListPage"],
      ["/purchaseRecordDetailPage", tapFirst("编辑")],
      ["/purchaseRecordCreatePage", tapFirst("编辑")],
      ["/purchaseRecordSelectPage", tapFirst("确认")],
      ["/purchaseGoodsEditPage", tapFirst(/x\d/)],
      ["/purchaseGoodsManagerPage", backTo("选择商品")],
      ["/purchaseGoodsSearchPage", { barcode: "啤酒" }],
      ["/selectSupplierPage"],
      [
        "/purchaseRecordGoodsEditPage",
        { goods: { goodsName: "鹭岛啤酒 500ml", goodsBarcode: "6923450001035", stockInCnt: 24 } },
      ],
    ],
  },
] satisfies Tour[];
