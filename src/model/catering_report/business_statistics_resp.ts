import { cateringReply } from "#/model/base_resp";
import { int, part, real, record } from "#/model/record";

/** How a period's business splits between members and others. The ratios are fractions. */
export class StatisticsResp extends record({
  increase_member_cnt: int,
  member_trade_amt: real,
  member_trade_amt_ratio: real,
  member_trade_cnt: int,
  nonmember_trade_amt: real,
  nonmember_trade_amt_ratio: real,
  nonmember_trade_cnt: int,
  sales_unit_price: real,
  total_member_cnt: int,
}) {}

export class BusinessStatisticsResp extends cateringReply({ data: part(() => StatisticsResp) }) {}
