import { toast } from "#/overlay/toast";
import { page } from "#/router/page";
import type { MemberScanParams } from "#/router/routes/member";
import { getOrderNo32 } from "#/services/common_util";
import { getDoubleByValueStr } from "#/utils/num_util";
import { payByCode } from "#/widgets/payment/pay_by_code";
import { PayCodeScanner, payCodeFault } from "#/widgets/scan/pay_code_scanner";

const memberCodeFault = (code: string) => !/^(81|18)/.test(code) && "请扫描会员支付码";

const MODES = {
  Normal: { title: "支付收款", orderType: "RECHARGE", faultOf: payCodeFault, done: "充值成功" },
  BalanceDeduction: { title: "余额扣减", orderType: "CONSUME", faultOf: memberCodeFault, done: "扣减成功" },
};

/** Charges the code that the customer shows, for a recharge or a deduction. It closes with true once that is paid. */
export const MemberScanCodePage = page<MemberScanParams, true>("MemberScanCodePage", (params, self) => {
  const { memberId, totalAmount, type, onPaidLater } = params;
  const { title, orderType, faultOf, done } = MODES[type] ?? MODES.Normal;
  const charge = payByCode({
    newNumber: getOrderNo32,
    fields: (outTradeNo) => ({ totalAmount, outTradeNo, memberId, appType: "6", orderType }),
    onPaid: (reply, { wasQueried }) => {
      toast(wasQueried || !reply.msg ? done : reply.msg);
      if (self.isOpen) self.close(true);
      else onPaidLater?.();
    },
  });
  // Without a mode it is not known which way the money should go.
  const onCode = async (code: string) => type in MODES && charge(code);
  return () => (
    <PayCodeScanner title={title} amount={getDoubleByValueStr(totalAmount)} faultOf={faultOf} onCode={onCode} />
  );
});
