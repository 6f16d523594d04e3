import { cateringReply } from "#/model/base_resp";
import { id, list, part, record, text } from "#/model/record";

/** A shift that was handed over, its times as "yyyy-MM-dd HH:mm:ss". */
export class ShiftsData extends record({
  cash_desk_id: id,
  cash_desk_name: text,
  employeeName: text,
  employee_id: id,
  end_time: text,
  merchant_code: text,
  merchant_name: text,
  start_time: text,
}) {}

export class ShiftsListResp extends cateringReply({ data: list(part(() => ShiftsData)) }) {}
