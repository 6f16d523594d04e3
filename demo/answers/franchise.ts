/*
 * Answers the requests around management fee orders: saving, listing, details, payment and payment
 * query. Orders are looked up in the shared FEES list, and a saved draft goes through addFee.
 * Payment works on the order found there, and the query asks the charge kept for it in charges.
 * Refusals take two shapes: failed for an unknown order or a bad form, and frontRefuses for what
 * the payment side turns down, where the outer reply is still a success.
 */
import { type Answers, failed, HANG_UP, success } from "../answer";
import { employeesOf } from "../data/employees";
import { addFee, chargeFee, charges, FEE, FEES, type Fee, totalOf } from "../data/fees";
import { institutionOf } from "../data/institutions";
import { payTypeOf } from "../data/pay_codes";
import { retailPageOf, unsigned } from "../stock_answer";

const NO_ORDER = "订单不存在";

/**
 * Both codes must match, so an order number of another head office gives undefined, which callers
 * turn into NO_ORDER.
 */
const feeOf = (appId: string, orderNo: string) =>
  FEES.find((fee) => fee.superMerchantCode === appId && fee.orderNo === orderNo);

/**
 * Works on a copy, so the names never enter the stored fee. A code without an institution or
 * employee leaves its name undefined.
 */
const withNames = (fee: Fee) => ({
  ...fee,
  merchantName: institutionOf(fee.merchantCode)?.merchantName,
  partnerName: institutionOf(fee.partnerMerchantCode)?.merchantName,
  operatorName: employeesOf(fee.superMerchantCode).find(({ employee_id }) => employee_id === fee.operatorId)
    ?.employee_name,
});

/** The payment front's reply, which travels as JSON text. */
const fromFront = (body: object, returnMessage = "成功") =>
  success({ result: { returnMessage, respFrontRsp: JSON.stringify({ body }) } });
const frontRefuses = (message: string) => fromFront({ is_success: "F" }, message);

const TRADE_STATUS = { paid: "success", paying: "paying", refused: "closed", cancelled: "closed" };

export default {
  "retail shopManageFee/save": unsigned((params) => {
    const { superMerchantCode, merchantCode, partnerMerchantCode } = params;
    if (institutionOf(merchantCode)?.superMerchantCode !== superMerchantCode) return failed("机构不存在");
    const draft = {
      superMerchantCode,
      merchantCode,
      partnerMerchantCode,
      operatorId: params.operatorId && Number(params.operatorId),
      partnerCommission: Number(params.partnerCommission),
      superManageAmount: Number(params.superManageAmount),
      purchaseAmount: Number(params.purchaseAmount),
    };
    // Written as a negated comparison so that NaN, from a missing or non-numeric amount, is
    // refused too.
    if (!(draft.purchaseAmount >= 2000)) return failed("采购货款不能小于2000");
    // The total is worked out again from the draft; the client's figure is only compared with it.
    if (Number(params.totalAmount) !== totalOf(draft)) return failed("订单金额不正确");
    return success({ result: addFee(draft) });
  }),

  "retail shopManageFee/list": unsigned((params) => {
    // Days are compared as text, so the empty start lies before every day and "9999" after those
    // of the present era.
    const { superMerchantCode, merchantCode, orderNo = "", startTime = "", endTime = "9999" } = params;
    const fees = FEES.filter((fee) => {
      const day = fee.createTime.slice(0, 10);
      const isOwn = fee.superMerchantCode === superMerchantCode && (!merchantCode || fee.merchantCode === merchantCode);
      return isOwn && fee.orderNo.includes(orderNo) && day >= startTime && day <= endTime;
    });
    return success({ result: retailPageOf(fees.map(withNames), params) });
  }),

  "retail shopManageFee/detail": unsigned(({ superMerchantCode, orderNo }) => {
    const fee = feeOf(superMerchantCode, orderNo);
    return fee ? success({ result: withNames(fee) }) : failed(NO_ORDER);
  }),

  "retail retail/pay/manageFeePay": unsigned(({ coreMerchantNo, orderNo, shopNo, payAmount, authCode = "" }) => {
    const fee = feeOf(coreMerchantNo, orderNo);
    if (!fee || fee.merchantCode !== shopNo) return failed(NO_ORDER);
    if (fee.payStatus === FEE.paid) return frontRefuses("订单已支付");
    if (fee.payStatus === FEE.cancelled) return frontRefuses("订单已取消");
    if (Number(payAmount) !== fee.totalAmount) return frontRefuses("支付金额与订单金额不符");
    if (!payTypeOf(authCode)) return frontRefuses("付款码无效");
    const charge = chargeFee(fee, authCode);
    if (charge.hangsUp) return HANG_UP;
    return charge.status === "refused" ? frontRefuses("余额不足") : fromFront({ is_success: "S" });
  }),

  "retail retail/pay/manageFeePayQuery": unsigned(({ coreMerchantNo, orderNo }) => {
    const fee = feeOf(coreMerchantNo, orderNo);
    if (!fee) return failed(NO_ORDER);
    // The charge is looked up by the fee object itself, so it needs the stored fee and not a copy
    // from withNames.
    const status = charges.get(fee)?.query();
    if (!status) return frontRefuses("交易不存在");
    // A cancelled charge puts the order back to unpaid, a state that manageFeePay does not turn
    // away.
    if (status === "cancelled") fee.payStatus = FEE.unpaid;
    return fromFront({ is_success: "S", trade_status: TRADE_STATUS[status], total_amount: fee.totalAmount.toFixed(2) });
  }),
} satisfies Answers;
