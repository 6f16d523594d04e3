/*
 * Lists purchase orders page by page and fetches the lines of the one chosen. The page's result is
 * that order's record together with its lines, which the delivery form puts into the cart.
 */
import type { RelationOrder } from "#/model/delivery/relation_purchase_record_detail_resp";
import type { RelationPurchaseRecord } from "#/model/delivery/relation_purchase_record_list_resp";
import { page } from "#/router/page";
import { moneyText } from "#/utils/money";
import { type RecordPicker, recordPicker } from "#/widgets/stock/record_picker";
import * as DeliveryRecordPresenter from "./presenter/delivery_record_presenter";

const ORDERS: RecordPicker<RelationPurchaseRecord, RelationOrder> = {
  title: "关联采购单",
  // The typed text is sent as recordNo, so the search is by order number. The presenter narrows
  // the list to orders the signed-in institution supplies, except for a head office.
  load: ({ text }, page) => DeliveryRecordPresenter.queryRelationRecordList(text, page),
  keyOf: (order) => order.recordNo,
  card: (order) => ({
    no: order.recordNo,
    rows: [
      ["配送中心", order.supplierName],
      ["收货机构", order.merchantName],
      ["制单时间", order.createTime],
    ],
    amount: `合计:${moneyText(order.amount, { format: "plain", sign: "¥ ", absent: "--" })}`,
  }),
  unchosen: "请选择采购单",
  take: DeliveryRecordPresenter.queryRelationRecordDetail,
};

/** Picks the purchase order that a delivery fulfils. */
export const DeliveryRelationOrderPage = page<object, RelationOrder>("DeliveryRelationOrderPage", (_, self) =>
  recordPicker(ORDERS, self),
);
