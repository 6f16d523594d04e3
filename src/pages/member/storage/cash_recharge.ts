import * as Requests from "#/api/network/requests/member";
import * as PayRequests from "#/api/network/requests/retail_order";
import { isSuccess, ONLY_SUCCESS, okOrToastDetail } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { Id } from "#/model/record";
import type { PayResp } from "#/model/retail_order/pay_resp";
import { toast } from "#/overlay/toast";
import { getOrderNo22 } from "#/services/common_util";
import * as PayUtil from "#/services/pay_util";
import { isUnsettled, type PayState } from "#/services/payment/payment_follower";
import { ownOperatorId } from "#/services/store_scope";
import { speak } from "#/services/tts/tts_manager";
import { amountText } from "#/utils/money";
import { getDoubleByValueStr } from "#/utils/num_util";
import { collectPayment } from "#/widgets/payment/payment_dialog";

const TEXTS = {
  unknown: "支付检测失败，请与顾客确认交易结果！",
  again: "上一笔现金充值没有收到结果，可能已经到账。请先核对储值记录，确定重新充值吗？",
};

/** Recharges of one member in cash. The function that it returns takes one, and tells the user every outcome. */
export function cashRecharge(memberId: Id): (totalAmount: string) => Promise<PayState> {
  // By amount. While an outcome is unknown, the next try reuses its number, so the backend counts it once.
  const numbers = new Map<number, string>();

  return async (totalAmount) => {
    const { appId, merchantCode, operatorId, key } = loginInfo();
    const amount = getDoubleByValueStr(totalAmount);
    const last = numbers.get(amount);
    const outTradeNo = last !== undefined && isUnsettled(last) ? last : PayUtil.createOrderNo()!;
    numbers.set(amount, outTradeNo);

    let wasSent = false;
    const paid = ({ payType, receiptAmount }: PayResp): PayState => {
      speak(`${PayUtil.getPayTypeName(payType)}充值${amountText(receiptAmount, { format: "real" })}元`);
      toast(wasSent ? "充值成功" : "上一笔充值已到账，本次未重复充值");
      return "paid";
    };
    return collectPayment({
      subject: outTradeNo,
      texts: TEXTS,
      start: async () => {
        wasSent = true;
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
        if (okOrToastDetail(reply, ONLY_SUCCESS)) return paid(reply);
        return reply.code === "FAILED" ? "refused" : "unknown";
      },
      ask: async () => {
        const query = { appId, merchantCode, operatorId, random: getOrderNo22(), outTradeNo, key };
        const reply = await PayRequests.payQuery(query);
        return isSuccess(reply, ONLY_SUCCESS) ? paid(reply) : "paying";
      },
    });
  };
}
