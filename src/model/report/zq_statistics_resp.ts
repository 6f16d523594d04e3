import { openReply } from "#/model/base_resp";
import { int, list, or, part, real, record, text } from "#/model/record";
import { sumOf } from "#/utils/money";
import { isEmpty } from "#/utils/string_tool";

const amount = or(real, 0);
const count = or(int, 0);

const figures = {
  // Orders paid while the store ran unattended
  statementOrderNumber: count,
  statementOrderAmount: amount,
  statementOrderRefundNumber: count,
  statementOrderRefundAmount: amount,
  statementOrderEffectiveSales: amount,
  statementHandlingFee: amount,
  settleAmountStatement: amount,

  // Orders at the till
  noStatementOrderRefundAmount: amount,
  noStatementOrderEffectiveSales: amount,

  totalOrderAmt: amount,
  totalRefundAmt: amount,
  totalDiscountableAmt: amount,
  totalTradeAmt: amount,
  totalTradeFee: amount,
  settleAmount: amount,

  wxpayOrderEffectiveSales: amount,
  alipayOrderEffectiveSales: amount,
  mpayOrderEffectiveSales: amount,
  unionpayOrderEffectiveSales: amount,
  cashpayOrderEffectiveSales: amount,
  pospayOrderEffectiveSales: amount,

  // What customers paid afterwards for goods that they had not scanned
  transferReceiptNumber: count,
  transferReceiptAmt: amount,
};

/** The statement of one day, week or month. A new record stands for no trade. */
export class ZqStatistics extends record({ merchantName: text, statisticalTime: text, ...figures }) {}

export class ZqStatisticsResp extends openReply({ result: list(part(() => ZqStatistics)) }) {}

const FIGURES = Object.keys(figures) as (keyof typeof figures)[];

/** The statement of a whole period: its records added up, unless there is one without a date, which covers all of it. */
export function totalOf(records: readonly ZqStatistics[]) {
  if (records.length <= 1) return records[0];
  return (
    records.find((record) => isEmpty(record.statisticalTime)) ??
    new ZqStatistics(Object.fromEntries(FIGURES.map((key) => [key, sumOf(records, (one) => one[key])])))
  );
}
