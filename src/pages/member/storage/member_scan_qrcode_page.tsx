import { page } from "#/router/page";
import type { MemberScanParams } from "#/router/routes/member";
import { getOrderNo32 } from "#/services/common_util";
import { isEmpty } from "#/utils/string_tool";
import { type CodeBill, payByCode } from "#/widgets/payment/pay_by_code";
import { PayCodeScanner, payCodeFault } from "#/widgets/scan/pay_code_scanner";
import { memberBill } from "./member_bill";

const memberCodeFault = (code: string) => !/^(81|18)/.test(code) && "请扫描会员支付码";

const MODES = {
  Normal: { title: "支付收款", orderType: "RECHARGE", faultOf: payCodeFault, what: "充值" },
  BalanceDeduction: { title: "余额扣减", orderType: "CONSUME", faultOf: memberCodeFault, what: "扣减" },
} as const;

/** Charges the code that the customer shows, for a recharge or a deduction. It closes with true once that is paid. */
export const MemberScanCodePage = page<MemberScanParams, true>("MemberScanCodePage", (params, self) => {
  const { memberId, totalAmount, type } = params;
  const { title, orderType, faultOf, what } = MODES[type] ?? MODES.Normal;
  const bill: CodeBill = {
    ...memberBill(memberId, totalAmount),
    what,
    newNumber: getOrderNo32,
    fields: (outTradeNo) => ({ totalAmount, outTradeNo, memberId, appType: "6", orderType }),
    isOpen: () => self.isOpen,
    successText: ({ reply, wasQueried }) => (wasQueried || isEmpty(reply.msg) ? `${what}成功` : reply.msg),
    onPaid: () => self.close(true),
  };
  // Without a mode it is not known which way the money should go.
  const onCode = async (code: string, onSend: () => void) => type in MODES && payByCode({ ...bill, onSend }, code);
  return () => <PayCodeScanner title={title} amount={bill.amount} faultOf={faultOf} onCode={onCode} />;
});
