import { openReply } from "#/model/base_resp";
import { int, list, part, real, record, text } from "#/model/record";
import { amountText, sumOf } from "#/utils/money";

/** One change of a member's balance; both amounts are negative for a deduction. */
export class OrderDetails extends record({
  outTradeNo: text,
  memberAmount: real,
  memberGiveAmount: real,
  /** yyyyMMddHHmmss */
  payTime: text,
}) {}

export class MemberRecordResp extends openReply({
  totalCount: int,
  totalPage: int,
  orderDetails: list(part(() => OrderDetails)),
}) {}

/** What was paid and what was given, together and with a sign: "+110.0". */
export function changeOf({ memberAmount, memberGiveAmount }: OrderDetails) {
  const amount = sumOf([memberAmount, memberGiveAmount], (one) => one);
  return `${amount > 0 ? "+" : ""}${amountText(amount, { format: "real" })}`;
}
