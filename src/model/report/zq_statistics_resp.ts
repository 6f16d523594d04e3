import { openReply } from "#/model/base_resp";
import { int, list, or, part, real, record, text } from "#/model/record";

const amount = or(real, 0);
const count = or(int, 0);

/** The statement of one day, week or month. A new record stands for no trade. */
export class ZqStatistics extends record({
  merchantName: text,
  statisticalTime: text,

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
}) {}

export class ZqStatisticsResp extends openReply({ result: list(part(() => ZqStatistics)) }) {}
