import { int, list, part, record, text } from "#/model/record";

/** A shift that was handed over, its times as "yyyy-MM-dd HH:mm:ss". */
export class ShiftsData extends record({
  cash_desk_id: int,
  cash_desk_name: text,
  employeeName: text,
  employee_id: int,
  end_time: text,
  merchant_code: text,
  merchant_name: text,
  start_time: text,
}) {}

export class ShiftsListResp extends record({ code: int, msg: text, data: list(part(() => ShiftsData)) }) {}
