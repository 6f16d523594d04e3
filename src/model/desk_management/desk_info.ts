import { cateringReply } from "#/model/base_resp";
import { type Field, id, int, list, part, record, text } from "#/model/record";

/** A printed QR code on a table: its full content, and the value by which the backend identifies it. */
export class StoreCodes extends record({ codeUrl: text, store_code_val: text }) {}

const desks: Field<DeskInfoDetails[] | null> = list(part(() => DeskInfoDetails));

/** A table of a restaurant. */
export class DeskInfoDetails extends record({
  /** 0 idle; anything else: guests sit there. */
  business_status: int,
  region_id: id,
  region_name: text,
  store_codes: list(part(() => StoreCodes)),
  table_id: id,
  table_name: text,
  /** Its seats. */
  table_num: int,
  /** How long the guests have been there, in whole minutes. */
  open_table_time: int,
  order_no: text,
  /** Other guests at the same table, each with an order of their own. */
  child_tables: desks,
}) {
  get isIdle() {
    return this.businessStatus === 0;
  }
  get isShared() {
    return (this.childTables ?? []).length > 0;
  }
}

/** A page of tables. */
export class DeskInfo extends record({ list: desks, total_count: int, total_page: int }) {}

export class DeskInfoResp extends cateringReply({ data: part(() => DeskInfo) }) {}
export class DeskResp extends cateringReply({ data: part(() => DeskInfoDetails) }) {}
