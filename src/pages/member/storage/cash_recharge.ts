import * as Requests from "#/api/network/requests/member";
import { isSuccess, ONLY_SUCCESS, refusalOf } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { Id } from "#/model/record";
import { tellOutcome, toast } from "#/overlay/toast";
import { getOrderNo22 } from "#/services/common_util";
import * as PayUtil from "#/services/pay_util";
import { AFTER_LOSS } from "#/services/payment/payment_follower";
import { ownOperatorId } from "#/services/store_scope";
import { speak } from "#/services/tts/tts_manager";
import { amountText } from "#/utils/money";
import { type Bill, payOnce } from "#/widgets/payment/pay_once";
import { memberBill } from "./member_bill";

/** Books a recharge that was paid in cash, and tells the user every outcome. */
export function cashRecharge(memberId: Id, totalAmount: string, page: Pick<Bill, "isOpen" | "onPaid">) {
  const bill: Bill = {
    ...memberBill(memberId, totalAmount),
    ...page,
    what: "充值",
    newNumber: () => PayUtil.createOrderNo()!,
    announce: ({ reply: { payType, receiptAmount } }) =>
      void speak(`${PayUtil.getPayTypeName(payType)}充值${amountText(receiptAmount, { format: "real" })}元`),
    successText: () => "充值成功",
  };
  return payOnce(bill, {
    waits: AFTER_LOSS,
    keepsNumber: true,
    async send(outTradeNo) {
      const { appId, merchantCode, key } = loginInfo();
      const reply = await Requests.precreate({
        appId,
        merchantCode,
        random: getOrderNo22(),
        totalAmount,
        outTradeNo,
        memberId,
        orderType: "RECHARGE",
        channel: "CASH",
        tradeType: "NATIVE",
        key,
        operatorId: ownOperatorId(),
      });
      if (isSuccess(reply, ONLY_SUCCESS)) return reply;
      if (reply.code !== "FAILED") {
        toast(reply.getErrMsg());
        return "unknown";
      }
      tellOutcome("failed", refusalOf(reply), bill.amount);
      return "refused";
    },
  });
}
