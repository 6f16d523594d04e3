/*
 * Takes payments by payment code and answers queries about them. The map of payments links the
 * routes: pay and payOnce store a payment under its order number, and replyTo derives the answer
 * from its current state. A member's code is settled at once from the balance, while another code
 * gets a Charge that may finish later. The bill is booked when the money moves, not when the
 * request arrives.
 */
import { cents, fromCents } from "#/utils/money";
import { type Answers, HANG_UP, type Question, success } from "../answer";
import { type Account, storeOf } from "../data/accounts";
import { spend } from "../data/member_ledger";
import { takeMemberCode } from "../data/order_meal";
import { Charge, payTypeOf } from "../data/pay_codes";
import { type Bill, bookSale, feeOf } from "../data/retail_orders";
import { PAY_PURPOSES } from "../data/retail_payments";

/**
 * The state follows from which fields are set. A bill means paid, unless the charge says
 * otherwise; a charge without a bill is pending or cancelled; neither means that the member's
 * balance was too low.
 */
interface Payment {
  appId: string;
  charge?: Charge;
  /** From the moment when the money has moved. */
  bill?: Bill;
}

/**
 * Order numbers are shared by all apps in this map, so whoever reads an entry must compare its
 * appId first.
 */
const payments = new Map<string, Payment>();
const usedCodes = new Set<string>();

const no = (subMsg: string, subCode = "PAY_FAILED") => ({ code: "FAILED", msg: "业务处理失败", subCode, subMsg });

function replyTo({ charge, bill }: Payment) {
  // The charge is asked before the bill, because a missing bill means too little balance only when
  // no charge explains it.
  if (charge?.status === "paying") return no("等待顾客输入密码", "USER_PAYING");
  if (charge?.status === "cancelled") return no("支付失败，请撤销订单");
  if (!bill) return no("余额不足", "NOT_ENOUGH");
  const { outTradeNo, outTransactionId, payType, totalAmount, receiptAmount, discountAmount, payTime } = bill;
  return success({
    msg: "支付成功",
    outTradeNo,
    transactionId: `P${outTradeNo}`,
    outTransactionId,
    buyerId: `o${outTradeNo.slice(-8)}`,
    payType,
    orderStatus: "SUCCESS",
    totalAmount,
    receiptAmount,
    buyerPayAmount: receiptAmount,
    discountAmount,
    thirdDiscountableAmount: 0,
    merchantFavorAmount: 0,
    feeAmount: feeOf(bill),
    settleAmount: fromCents(cents(receiptAmount) - cents(feeOf(bill))),
    payTime,
    merchantName: bill.merchantName,
  });
}

/** Takes a payment that needs no code, once for each number; "pay/query" then knows it. `book` gives the bill, or why it is refused. */
export function payOnce(account: Account, outTradeNo: string | undefined, book: () => Bill | string) {
  if (!outTradeNo) return no("订单号不能为空");
  const earlier = payments.get(outTradeNo);
  // A repeated number gets the answer of the first payment, and `book` is not called again.
  if (earlier) return earlier.appId === account.appId ? replyTo(earlier) : no("订单号重复");
  const bill = book();
  // A refusal is not stored, so the same number can be tried again.
  if (typeof bill === "string") return no(bill);
  const payment = { appId: account.appId, bill };
  payments.set(outTradeNo, payment);
  return replyTo(payment);
}

function pay({ account, params }: Question) {
  const { outTradeNo, authCode = "", totalAmount = "" } = params;
  // This comes before the other checks: a repeated request carries a code that is already used and
  // would otherwise be refused instead of getting its first answer.
  const earlier = payments.get(outTradeNo);
  if (earlier) return earlier.appId === account.appId ? replyTo(earlier) : no("订单号重复");
  const merchantCode = storeOf(account, params.merchantCode);
  const payType = payTypeOf(authCode);
  // "12." and "12.50" are accepted; anything malformed becomes 0 and fails the check of the
  // amount.
  const amount = /^\d+(\.\d{0,2})?$/.test(totalAmount) ? Number(totalAmount) : 0;
  if (!merchantCode) return no("门店不存在");
  if (!outTradeNo) return no("订单号不能为空");
  if (!(amount > 0) || Number(params.unDiscountAmount ?? 0) > amount) return no("金额有误");
  if (amount > 50_000) return no("单笔金额不能超过50000元");
  if (!payType || usedCodes.has(authCode)) return no("付款码无效或已使用，请顾客刷新付款码");
  // Marked only after the checks above, so a wrong amount does not use up the customer's code.
  usedCodes.add(authCode);

  const payer = takeMemberCode(account, authCode);
  const takings = { account, merchantCode, outTradeNo, payType, amount, remark: params.orderRemark, member: payer };
  // A purpose may return a function that books, or a string that refuses. An order type without a
  // purpose books an ordinary sale. Nothing is booked yet on this line for the ordinary sale.
  const book = PAY_PURPOSES.get(params.orderType)?.({ account, params, takings, payer }) ?? (() => bookSale(takings));
  if (typeof book === "string") return no(book);

  const payment: Payment = { appId: account.appId };
  // Stored before the money moves, so that a query finds the payment while the customer is still
  // confirming.
  payments.set(outTradeNo, payment);
  // Fills in the object that the map already holds, which is how a later query sees the bill.
  const moveMoney = () => {
    payment.bill = book();
  };
  // A member's own code has no ending that means anything: the balance decides.
  if (!payer) payment.charge = new Charge(authCode, moveMoney);
  else if (spend(payer, amount, takings)) moveMoney();
  // Even when the request is left hanging, the payment is stored and "pay/query" can tell how it
  // ended.
  return payment.charge?.hangsUp ? HANG_UP : replyTo(payment);
}

export default {
  "open pay": pay,

  "open pay/query": ({ account, params }) => {
    const payment = payments.get(params.outTradeNo);
    if (payment?.appId !== account.appId) return no("订单不存在", "ORDER_NOT_EXIST");
    // Asking may move the charge on, so it has to happen before the reply is built.
    payment.charge?.query();
    return replyTo(payment);
  },
} satisfies Answers;
