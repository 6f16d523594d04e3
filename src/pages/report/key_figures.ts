import type { Statistics } from "#/model/trade_resp";
import { cents, fromCents } from "#/utils/money";
import type { Figure } from "#/widgets/report/figures";
import { fixed, plain, signed } from "#/widgets/report/formats";

/** The retail reports write ¥ 12.00, and ¥ 0.0 for a missing figure. */
const yuan = signed("¥ ", fixed(2, "0.0"));
const hint = { hint: true };

export const HEADLINE: Figure<Statistics>[] = [
  ["营业额", (s) => s.totalOrderAmt, yuan, hint],
  ["实收金额", (s) => s.totalTradeAmt, yuan, hint],
];

/** Only these three methods are settled by the platform. */
const settledOf = (s: Statistics) =>
  fromCents(cents(s.wechatTradeAmt) + cents(s.alipayTradeAmt) + cents(s.qpTradeAmt) - cents(s.totalTradeFee));

export const KEY_FIGURES: Figure<Statistics>[] = [
  ["顾客数", () => "?", plain],
  ["交易笔数", (s) => s.totalTradeCnt, plain],
  ["客单价", (s) => (s.totalTradeCnt ? s.totalTradeAmt / s.totalTradeCnt : null), yuan],
  ["优惠金额", (s) => s.totalDiscountableAmt, yuan, hint],
  ["手续费", (s) => s.totalTradeFee, fixed(2)],
  ["结算金额", settledOf, yuan, hint],
  ["会员交易金额", (s) => s.memberTradeAmt ?? 0, yuan],
  ["会员交易笔数", (s) => s.memberTradeCnt, plain],
  ["退款金额/笔数", (s) => `${yuan(Math.abs(s.totalRefundAmt))}/${s.totalRefundCnt}`, plain],
];
