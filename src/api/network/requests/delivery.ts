import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { DeliveryRecordDetailResp } from "#/model/delivery/delivery_record_detail_resp";
import { DeliveryRecordListResp } from "#/model/delivery/delivery_record_list_resp";
import { DeliveryReviewResp } from "#/model/delivery/delivery_review_resp";
import { RelationPurchaseRecordDetailResp } from "#/model/delivery/relation_purchase_record_detail_resp";
import { RelationPurchaseRecordListResp } from "#/model/delivery/relation_purchase_record_list_resp";

const retail = { baseUrl: Api.LS_BASE_URL };
const masked = { ...retail, requestLoading: true };

/** Saves, submits, audits or deletes a delivery, by its "isChangeStock". */
export const deliveryReview = (params: Params) =>
  NetworkHelper.postChange(DeliveryReviewResp, "retail/distribution/reviewDelivery", params, masked);
export const deliveryRecordList = (params: Params) =>
  NetworkHelper.post(DeliveryRecordListResp, "retail/delivery/selectGoodsDeliver", params, retail);
export const deliveryRecordDetail = (params: Params) =>
  NetworkHelper.post(DeliveryRecordDetailResp, "retail/delivery/getGoodsDeliverDetail", params, retail);

// The purchase orders that can be delivered against.
export const selectPurchaseRecordList = (params: Params) =>
  NetworkHelper.post(RelationPurchaseRecordListResp, "retail/procurement/selectStockOrder", params, retail);
export const selectPurchaseRecordDetail = (params: Params) =>
  NetworkHelper.post(RelationPurchaseRecordDetailResp, "retail/procurement/getStockOrderDetails", params, retail);
