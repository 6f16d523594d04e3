import type { DeliveryGoodsBean, DeliveryRecordBean } from "#/model/delivery/delivery_record_bean";
import type { DeliveryRecord } from "#/model/delivery/delivery_record_list_resp";
import type { RelationOrder } from "#/model/delivery/relation_purchase_record_detail_resp";
import { type ListParams, Path } from "#/router/path";
import { LinePath } from "#/router/stock_paths";

export interface DeliveryFormParams {
  merchantCode?: string | null;
  merchantName?: string | null;
  supplierCode?: string | null;
  supplierName?: string | null;
  relationRecordNo?: string | null;
  /** Empties the cart first. Otherwise the form starts with the lines that are already in it. */
  isClearGoodsList?: boolean;
  isEdit?: boolean;
}

export interface DeliveryDetailParams {
  deliveryRecord: DeliveryRecord;
  /** The store that the list is for. */
  merchantCode: string | null;
  /** The first and the last day that the list is for. */
  days: readonly [start: string, end: string];
}

/** Deliveries against purchase orders. */
export const delivery = {
  // The form closes with true when the list may have changed. With `isEdit`, 确认 closes it with the edited header.
  deliveryRecordCreatePage: new Path<DeliveryFormParams, true | DeliveryRecordBean>("/deliveryRecordCreatePage"),
  deliveryRecordSelectPage: new Path<{ isEdit?: boolean }, true | DeliveryRecordBean>("/deliveryRecordSelectPage"),
  deliveryRelationOrderPage: new Path<object, RelationOrder>("/deliveryRelationOrderPage"),
  deliveryRecordListPage: new Path<ListParams>("/deliveryRecordListPage"),
  deliveryRecordDetailPage: new Path<DeliveryDetailParams, true>("/deliveryRecordDetailPage"),
  deliveryRecordGoodsEditPage: new LinePath<DeliveryGoodsBean>("/deliveryRecordGoodsEditPage"),
  deliveryGoodsEditPage: new LinePath<DeliveryGoodsBean>("/deliveryGoodsEditPage"),
};
