import { codeOrOwn } from "#/api/request_data_factory";
import { successOf } from "#/common/base/base_presenter";
import { Global } from "#/global";
import type { PayModel } from "#/model/retail_order/pay_model";
import { isIOS } from "#/platform/device";
import { getPlayVoice } from "#/services/common_util";
import { appMarks, createOrderNo } from "#/services/pay_util";
import { isFirstTime } from "#/services/payment/own_payments";
import { printReceipt } from "#/services/print/print_util";
import { speak } from "#/services/tts/tts_manager";
import { yMdHmsToDateStr } from "#/utils/date_util";
import { getDoubleByValueStr, realText } from "#/utils/num_util";
import { type CodeBill, payByCode } from "#/widgets/payment/pay_by_code";
import type { Paid } from "#/widgets/payment/pay_once";

/** Charges a scanned code for a collection. */
export function collectByCode(model: PayModel, authCode: string, page: Pick<CodeBill, "isOpen" | "onPaid" | "onSend">) {
  const { totalAmount, unDiscountAmount, orderRemark } = model;
  const merchantCode = codeOrOwn(model.merchantCode);
  const bill: CodeBill = {
    ...page,
    what: "收款",
    subject: `collection ${merchantCode}`,
    amount: getDoubleByValueStr(totalAmount),
    merchantCode,
    newNumber: () => createOrderNo()!,
    // No discount is granted here, so "discountAmount" is left out.
    fields: (outTradeNo) => ({ totalAmount, unDiscountAmount, orderRemark, outTradeNo, ...appMarks() }),
    speaksUnknown: true,
    announce,
    successText: ({ reply }) => successOf(reply, "支付成功"),
  };
  return payByCode(bill, authCode);
}

function announce({ reply, outTradeNo, wasQueried }: Paid) {
  // After a wait the cashier may be looking elsewhere, so the payment is announced even with the voice switched off.
  if ((wasQueried || Global.enableReceiptSpeak) && isFirstTime(outTradeNo, "spoken")) {
    speak(getPlayVoice(reply.payType, realText(reply.totalAmount)));
  }
  if (!isIOS && isFirstTime(outTradeNo, "printed")) {
    printReceipt(reply.receiptAmount, reply.payType ?? "", reply.outTradeNo ?? outTradeNo, {
      discountAmount: reply.discountAmount,
      payTime: wasQueried ? null : yMdHmsToDateStr(reply.payTime) || null,
    });
  }
}
