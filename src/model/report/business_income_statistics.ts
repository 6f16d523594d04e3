import { openReply } from "#/model/base_resp";
import { id, list, part, real, record, text } from "#/model/record";

/** What was sold of one article in a period. */
export class BusinessIncomeGoods extends record({
  goodsId: id,
  merchantCode: text,
  goodsBarcode: text,
  goodsName: text,
  salesCnt: real,
  salesAmt: real,
}) {}

/** The totals of a whole category, the same on every page. */
export class BusinessIncomeStatisticsTotal extends record({ salesAmt: real, receiptAmt: real, discountAmt: real }) {}

export class BusinessIncomeStatistics extends record({
  items: list(part(() => BusinessIncomeGoods)),
  data: part(() => BusinessIncomeStatisticsTotal),
}) {}

export class BusinessIncomeResp extends openReply({ result: part(() => BusinessIncomeStatistics) }) {}
