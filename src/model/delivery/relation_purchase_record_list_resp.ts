import { openReply, retailList } from "#/model/base_resp";
import { id, real, record, text } from "#/model/record";

/** A purchase order that can be delivered against. */
export class RelationPurchaseRecord extends record({
  recordNo: text,
  merchantCode: text,
  merchantName: text,
  supplierId: id,
  supplierCode: text,
  supplierName: text,
  amount: real,
  depositAmt: real,
  createTime: text,
}) {}

export class RelationPurchaseRecordListResp extends openReply({ result: retailList(() => RelationPurchaseRecord) }) {}
