import { cateringReply } from "#/model/base_resp";
import { int, part, record } from "#/model/record";

/** By `merchant_status`. */
export const BUSINESS_STATUSES = ["营业中", "闭店", "删除", "待开业", "临时停业"];
export const STATUS_DELETED = 2;

/** The status of a sales channel. Any other value counts as off. */
export const CHANNEL = { on: 0, off: 1 };

/** Whether a store is open, and which of its sales channels are. */
export class BusinessStatusData extends record({
  table_status: int,
  take_status: int,
  fetch_status: int,
  merchant_status: int,
}) {}

export class StoreBusinessResp extends cateringReply({ data: part(() => BusinessStatusData) }) {}
