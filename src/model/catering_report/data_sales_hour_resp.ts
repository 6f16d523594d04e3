import { cateringReply } from "#/model/base_resp";
import { list, part, real, record, text } from "#/model/record";

/** One time slot of the day, such as "06:00" with the name "06:00-09:59". */
export class HourList extends record({ hour_start: text, hour_name: text, sales_amt: real }) {}

export class SalesHourData extends record({ total_sales_cnt: real, total_hours: list(part(() => HourList)) }) {}

export class DataSalesHourResp extends cateringReply({ data: part(() => SalesHourData) }) {}
