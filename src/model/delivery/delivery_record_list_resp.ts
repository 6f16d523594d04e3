/*
 * Reads a page of deliveries, with its rows under "items" in the reply's "result".
 */
import { openReply, retailList } from "#/model/base_resp";
import { int, real, record, text } from "#/model/record";

/**
 * Shipped is 0, so a missing status must be told apart by comparing with null, not by truthiness.
 */
export const DELIVERY_STATE = { toShip: 4, shipped: 0, completed: 1, expired: 9 };

export class DeliveryRecord extends record({
  deliveryOrderNo: text,
  /** The purchase order's number. */
  recordNo: text,
  merchantCode: text,
  merchantName: text,
  supplierCode: text,
  supplierName: text,
  operatorName: text,
  totalAmount: real,
  status: int,
  createDate: text,
}) {}

export class DeliveryRecordListResp extends openReply({ result: retailList(() => DeliveryRecord) }) {}
