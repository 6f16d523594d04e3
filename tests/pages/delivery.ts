import { HEAD_OFFICE } from "../journey";
import { type Tour, tapFirst } from "./visit";

export default [
  {
    account: HEAD_OFFICE,
    visits: [
      ["/deliveryRecordListPage"],
      ["/deliveryRecordDetailPage", tapFirst("编辑")],
      ["/deliveryRecordCreatePage", tapFirst("编辑")],
      ["/deliveryRecordSelectPage", tapFirst("确认")],
      ["/deliveryGoodsEditPage", tapFirst(/x\d/)],
      ["/deliveryRelationOrderPage"],
      [
        "/deliveryRecordGoodsEditPage",
        { goods: { goodsName: "鹭岛啤酒 500ml", goodsBarcode: "6923450001035", deliveryNumber: 2 } },
      ],
    ],
  },
] satisfies Tour[];
