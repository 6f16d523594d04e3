import { Global } from "#/global";
import type { PayModel } from "#/model/retail_order/pay_model";
import type { PayResp } from "#/model/retail_order/pay_resp";
import { toast } from "#/overlay/toast";
import { isIOS } from "#/platform/device";
import { getPlayVoice } from "#/services/common_util";
import { appMarks, createOrderNo } from "#/services/pay_util";
import { isFirstTime } from "#/services/payment/own_payments";
import { printReceipt } from "#/services/print/print_util";
import { speak } from "#/services/tts/tts_manager";
import { yMdHmsToDateStr } from "#/utils/date_util";
import { realText } from "#/utils/num_util";
import { payByCode } from "#/widgets/payment/pay_by_code";

/** Gives the function that charges a scanned code for a collection. `afterPaid` runs when the payment has been announced. */
export const collectByCode = (model: PayModel, afterPaid: () => unknown) =>
  payByCode({
    merchantCode: model.merchantCode,
    newNumber: () => createOrderNo()!,
    // No discount is granted here, so "discountAmount" is left out.
    fields: (outTradeNo) => ({
      totalAmount: model.totalAmount,
      unDiscountAmount: model.unDiscountAmount,
      orderRemark: model.orderRemark,
      outTradeNo,
      ...appMarks(),
    }),
    speaksUnknown: true,
    onPaid(reply, { outTradeNo, wasQueried }) {
      announce(reply, outTradeNo, wasQueried);
      afterPaid();
    },
  });

function announce(reply: PayResp, outTradeNo: string, wasQueried: boolean) {
  // After a wait the cashier may be looking elsewhere: then it is spoken whatever the switch says.
  if ((wasQueried || Global.enableReceiptSpeak) && isFirstTime(outTradeNo, "spoken")) {
    speak(getPlayVoice(reply.payType, realText(reply.totalAmount)));
  }
  if (!isIOS && isFirstTime(outTradeNo, "printed")) {
    printReceipt(reply.receiptAmount, reply.payType ?? "", reply.outTradeNo ?? outTradeNo, {
      discountAmount: reply.discountAmount,
      payTime: wasQueried ? null : yMdHmsToDateStr(reply.payTime) || null,
    });
  }
  toast(reply.msg || "支付成功", { centered: true });
}
