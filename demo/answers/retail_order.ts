/*
 * Finds the bills of an account, lists them and refunds them. Bills are looked up across the
 * stores of the account, and factsOf prepares what the list and the detail share. The three refund
 * routes are one function made for three paths, and each path accepts only the pay types that
 * belong to it. Checks run before booking, and repeating a refund number returns the refund
 * already made.
 */
import { localDate } from "#/utils/date_util";
import { cents, fromCents } from "#/utils/money";
import { type Answers, failed, type Question, success } from "../answer";
import { type Account, storesOf } from "../data/accounts";
import { type Bill, billsOf, bookRefund, feeOf, findBill, findRefund } from "../data/retail_orders";

const no = (subMsg: string) => ({ ...failed("退款失败"), subCode: "REFUND_FAILED", subMsg });

/** Whatever merchantCode says, an account finds the orders of all its stores. */
const ownBill = (account: Account, number: string) =>
  findBill([...new Set([account.merchant.merchantCode, ...storesOf(account)!])], number);

/** What list and detail have in common. */
function factsOf(bill: Bill) {
  // The named fields are held back because the list and the detail show different ones: rowOf and
  // detailOf each add their own again. Any other field of a bill reaches both answers, so a new
  // one on Bill becomes visible to clients.
  const { orderGoods, orderRemark, relationOrderNo, merchantName, memberLevel, orderSource, ...facts } = bill;
  const feeAmount = feeOf(bill);
  // Subtracting in whole cents avoids the errors of decimal fractions.
  const settleAmount = fromCents(cents(bill.receiptAmount) - cents(feeAmount));
  return { ...facts, feeAmount, settleAmount, cashGiveChangeAmt: 0, terminalName: null };
}

const rowOf = (bill: Bill) => ({
  ...factsOf(bill),
  merchantName: bill.merchantName,
  memberLevel: bill.memberLevel,
  orderSource: bill.orderSource,
  memberAmount: bill.payType === "MPAY" ? bill.receiptAmount : 0,
  memberGiveAmount: 0,
  createDate: bill.payTime,
  elemeRefundStatus: null,
  transactionId: `P${bill.outTradeNo}`,
  buyerId: null,
});

/**
 * The whole discount is reported as a manual one, with the other kinds at zero. A bill without
 * goods sends null and not an empty list.
 */
const detailOf = (bill: Bill, { appId }: Account) => ({
  ...factsOf(bill),
  relationOrderNo: bill.relationOrderNo,
  superMerchantCode: appId,
  createTime: bill.payTime,
  activityDiscountAmount: 0,
  memberDiscountAmount: 0,
  voucherDiscountAmount: 0,
  redDiscountAmount: 0,
  manualDiscountAmount: bill.discountAmount,
  clientIp: "192.0.2.10",
  orderActivitys: [],
  orderGoods: bill.orderGoods.length > 0 ? bill.orderGoods : null,
  memberbalance: null,
  memberPoint: null,
  orderRemark: bill.orderRemark,
});

/**
 * Cash and bank cards have paths of their own; any other pay type goes to "refund".
 */
const pathFor = (payType: string) => ({ CASH: "cashRefund", BANK: "posRefund" })[payType] ?? "refund";

const refundBy =
  (path: string) =>
  ({ account, params }: Question) => {
    const { outTradeNo, refundNo, refundReason = null } = params;
    const bill = ownBill(account, outTradeNo);
    // A bill with refundType 1 is answered like a missing one, so it cannot be refunded again.
    if (!bill || bill.refundType === 1) return no("原订单不存在");
    if (pathFor(bill.payType) !== path) return no("退款方式与支付方式不符");
    if (!refundNo) return no("退款单号不能为空");
    // Accepts digits with up to two decimals, such as "12.5". Text like "-1" or "1.234" becomes 0
    // and is refused on the next line.
    const amount = /^\d+(\.\d\d?)?$/.test(params.refundAmount) ? Number(params.refundAmount) : 0;
    if (amount === 0) return no("退款金额必须大于0");
    const lines = JSON.parse(params.goodsDetail ?? "[]");
    // A known refund number gives back the earlier refund, so a client that repeats its request
    // does not pay out twice.
    const made =
      findRefund(refundNo) ??
      bookRefund(bill, { refundNo, amount, lines, reason: refundReason, operatorName: account.operatorName });
    if (typeof made === "string") return no(made);
    // The refund found must belong to this bill; a number already used for another order is
    // refused here.
    if (made.relationOrderNo !== `${outTradeNo}.1`) return no("退款单号重复");
    // A refund is booked with negative amounts, while the client expects positive ones.
    const back = { refundAmount: -made.receiptAmount, refundFee: Math.abs(feeOf(made)) };
    return success({ msg: "退款成功", outTradeNo, refundNo, ...back, refundReason, time: made.payTime });
  };

/**
 * Reads the date from the first eight characters; a missing or unreadable one gives NaN.
 */
const dayOf = (time = "") => localDate(time.slice(0, 8))?.getTime() ?? Number.NaN;
/**
 * The half day absorbs a change of the clocks. From 1 March to 1 April is 31 days and passes, to 2
 * April is 32 and does not.
 */
const LONGEST = 31.5 * 86_400_000;

export default {
  "open billAll": ({ account, params }) => {
    const stores = storesOf(account, params.merchantCode);
    if (!stores) return failed("门店不存在");
    const { billBeginTime: from, billEndTime: to, payType, orderStatus } = params;
    // Written as a negation so that a missing time fails as well, since comparing with undefined
    // is false. The next check catches NaN in the same way.
    if (!(from <= to)) return failed("开始时间不能晚于结束时间");
    if (!(dayOf(to) - dayOf(from) < LONGEST)) return failed("查询时间不能超过31天");
    // An absent filter lets every bill through, and `orderStatus` may name several statuses at
    // once.
    const bills = billsOf(stores, from, to).filter(
      (bill) => (!payType || bill.payType === payType) && (!orderStatus || orderStatus.includes(bill.orderStatus)),
    );
    const size = Number(params.pageSize);
    const pageNumber = Number(params.pageNumber);
    return success({
      totalCount: bills.length,
      totalPage: Math.ceil(bills.length / size),
      pageNumber,
      orderDetails: bills.slice((pageNumber - 1) * size, pageNumber * size).map(rowOf),
    });
  },

  "open bill/detail": ({ account, params }) => {
    const bill = ownBill(account, params.outTradeNo ?? params.outTransactionId ?? "");
    return bill ? success(detailOf(bill, account)) : failed("订单不存在");
  },

  "open refund": refundBy("refund"),
  "open posRefund": refundBy("posRefund"),
  "open cashRefund": refundBy("cashRefund"),
} satisfies Answers;
