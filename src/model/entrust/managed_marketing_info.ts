import { openReply } from "#/model/base_resp";
import { int, or, part, realOf, record } from "#/model/record";

const amount = or(realOf, 0);
const count = or(int, 0);

/** The figures of one unattended period. A new record stands for no trade. */
export class ManagedMarketingInfo extends record({
  payAmount: amount,
  payOrderNum: count,
  customerPrice: amount,
  payPeopleNum: count,
  paymentNum: count,
  orderNum: count,
  refundAmount: amount,
  refundOrderNum: count,
  turnover: amount,
  handlingFee: amount,
  settlementAmount: amount,
  makeUpOrderNum: count,
  makeUpAmount: amount,
}) {}

export class ManagedMarketingInfoResp extends openReply({ result: part(() => ManagedMarketingInfo) }) {}
