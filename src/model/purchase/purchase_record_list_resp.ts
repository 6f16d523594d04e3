import { openReply, retailList } from "#/model/base_resp";
import { int, record, text } from "#/model/record";

export const PURCHASE_STATE = {
  draft: 0,
  submitted: 1,
  audited: 2,
  deleted: 3,
  shipped: 6,
  received: 7,
  partlyReceived: 8,
  expired: 9,
  cancelled: 10,
};

/** The header fields of an order, shared by the list and the detail. The merchant orders the goods, the supplier delivers them. */
export const purchaseHead = {
  recordNo: text,
  merchantCode: text,
  merchantName: text,
  supplierCode: text,
  supplierName: text,
  status: int,
  createTime: text,
};

export class PurchaseRecord extends record({ ...purchaseHead, amount: text }) {}

export class PurchaseRecordListResp extends openReply({ result: retailList(() => PurchaseRecord) }) {}
