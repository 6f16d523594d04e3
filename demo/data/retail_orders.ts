import { daysBefore, formatDate } from "#/utils/date_util";
import { cents, fromCents } from "#/utils/money";
import { type Account, STORES } from "./accounts";
import { employeesOf } from "./employees";
import { goodsOf } from "./goods";
import { REFUNDS_ONLY } from "./made_orders";
import { mallSalesOf } from "./mall_sales";
import type { MoneyEntry } from "./member_ledger";
import type { Member } from "./members";
import { blankOrder, type Order, type OrderLine, setMember, settle } from "./order_record";
import { addOrder, DAYS, findOrder, ordersOf } from "./orders";
import { refund } from "./refund";
import { countRefund, dayOf, rechargesIn } from "./trade";

// The open API's view of the ledger in orders.ts: every paid order there or in the mall is a bill here, and what is collected or refunded here is
// booked there. Only refund orders, which are no sales, are kept in this file; recharges come from the members' ledger.

/** A pay order or a refund order. Amounts are in yuan, negative on a refund; times are yyyyMMddHHmmss. */
export interface Bill {
  outTradeNo: string;
  outTransactionId: string | null;
  merchantCode: string;
  merchantName: string;
  operatorName: string;
  payType: string;
  orderStatus: "SUCCESS" | "REFUND";
  orderType: number;
  orderSource: number;
  /** 1: a refund order. */
  refundType: number;
  /** Of a refund, its order; of a refunded order, its last refund. Both with ".1" behind the number. */
  relationOrderNo: string | null;
  totalAmount: number;
  receiptAmount: number;
  discountAmount: number;
  refundAmount: number;
  payTime: string;
  memberName: string | null;
  mobile: string | null;
  memberLevel: string | null;
  orderRemark: string | null;
  orderGoods: BillLine[];
}

export interface BillLine {
  /** The barcode. */
  goodsId: string;
  goodsName: string;
  quantity: number | null;
  goodsWeight: string | null;
  price: number;
  discountAmount: number;
  goodsType: number;
}

/** By the catering backend's number. */
export const PAY_TYPES = ["WXPAY", "ALIPAY", "MPAY", "BANK", "CASH", "UNIONPAY", "BESTPAY"];
export const WEIGHED = 3;
const SOURCES = {
  plate: { orderType: 0, orderSource: 0 },
  till: { orderType: 0, orderSource: 1 },
  app: { orderType: 0, orderSource: 2 },
  recharge: { orderType: 1, orderSource: 0 },
  takeaway: { orderType: 4, orderSource: 1 },
  dineIn: { orderType: 4, orderSource: 2 },
};

const compact = (time: string) => time.replace(/\D/g, "");
const now = () => formatDate(new Date(), "yyyyMMddHHmmss");

/** What the payer's wallet shows: a prefix, then the order's number. Cash has none. */
const WALLET_PREFIX = "4200";
const walletNumberOf = (orderNo: string, payType: string) => (payType === "CASH" ? null : WALLET_PREFIX + orderNo);

const refunds = new Map<string, Bill[]>();
/** The recharges made since the demo began, by their numbers. */
const recharges = new Map<string, Bill>();
/** The orders that were collected through the open API, with their remarks. */
const remarks = new Map<string, string | null>();

function lineOf(line: OrderLine, merchantCode: string): BillLine {
  const isWeighed = !Number.isInteger(line.goods_cnt) || line.goods_unit === "kg";
  const perKg = isWeighed && line.goods_unit === "斤" ? 2 : 1;
  const count = line.goods_cnt / perKg;
  // A dish's price here includes its add-ons.
  const price = fromCents(Math.max(cents(line.goods_price * perKg), cents(line.goods_total_amt / count)));
  const known = goodsOf(merchantCode).find(({ goodsName }) => goodsName === line.goods_name);
  return {
    goodsId: known?.goodsBarcode ?? `2${String(line.goods_id).padStart(7, "0")}`,
    goodsName: line.goods_name,
    quantity: isWeighed ? 1 : count,
    goodsWeight: isWeighed ? String(count) : null,
    price,
    discountAmount: fromCents(Math.max(0, cents(price * count) - cents(line.goods_total_amt))),
    goodsType: isWeighed ? WEIGHED : 0,
  };
}

function sourceOf(order: Order) {
  if (remarks.has(order.order_no)) return SOURCES.app;
  if (order.order_type === 1) return SOURCES.takeaway;
  if (order.order_table) return SOURCES.dineIn;
  return order.order_source > 1 && order.pay_type! < 2 ? SOURCES.plate : SOURCES.till;
}

/** The refunds of one day were paid out on the next, which had no sales. */
function refundTimeOf({ payTime }: Bill) {
  const [sold, paidOut] = [REFUNDS_ONLY + 1, REFUNDS_ONLY].map((ago) => formatDate(daysBefore(ago), "yyyyMMdd"));
  return payTime.startsWith(sold!) ? paidOut + payTime.slice(8) : payTime;
}

/** A paid order, followed by its refunds. */
function billsOfOrder(order: Order): Bill[] {
  const payType = PAY_TYPES[order.pay_type ?? 0] ?? "WXPAY";
  const { receipt_amt, refund_amt } = order.order_merchant;
  const buyer = order.order_member ? order.order_user : null;
  const bill: Bill = {
    outTradeNo: order.order_no,
    outTransactionId: walletNumberOf(order.order_no, payType),
    merchantCode: order.merchant_code,
    merchantName: order.merchant_name,
    operatorName: order.order_employee.employee_name,
    payType,
    orderStatus: refund_amt > 0 ? "REFUND" : "SUCCESS",
    ...sourceOf(order),
    refundType: 0,
    relationOrderNo: null,
    totalAmount: order.order_amt,
    receiptAmount: receipt_amt,
    discountAmount: order.order_discount.discount_amt,
    refundAmount: refund_amt,
    payTime: compact(order.pay_time ?? order.order_employee.create_time),
    memberName: buyer?.user_name || null,
    mobile: buyer?.user_tel || null,
    memberLevel: order.order_member?.member_level_name || null,
    orderRemark: remarks.get(order.order_no) ?? null,
    orderGoods: order.order_goods.map((line) => lineOf(line, order.merchant_code)),
  };
  const own = refunds.get(order.order_no) ?? [];
  // What was refunded at the till or through the catering backend shows as one refund order.
  const elsewhere = own.reduce((left, one) => left + cents(one.receiptAmount), cents(refund_amt));
  const returned = elsewhere === cents(receipt_amt) ? bill.orderGoods : [];
  const made = () =>
    refundOf({ ...bill, payTime: refundTimeOf(bill) }, `T${order.order_no}`, fromCents(elsewhere), returned);
  const all = elsewhere > 0 ? [made(), ...own] : own;
  const last = all.at(-1);
  if (last) bill.relationOrderNo = `${last.outTradeNo}.1`;
  return [bill, ...all];
}

const refundOf = (bill: Bill, refundNo: string, amount: number, lines: BillLine[]): Bill => ({
  ...bill,
  outTradeNo: refundNo,
  outTransactionId: null,
  orderStatus: "SUCCESS",
  refundType: 1,
  relationOrderNo: `${bill.outTradeNo}.1`,
  totalAmount: -amount,
  receiptAmount: -amount,
  discountAmount: 0,
  refundAmount: 0,
  orderGoods: lines.map((line) => ({
    ...line,
    quantity: line.quantity && -line.quantity,
    goodsWeight: line.goodsWeight && `-${line.goodsWeight}`,
    discountAmount: -line.discountAmount,
  })),
});

function billOfRecharge({ member, merchantCode, outTradeNo, payType, paid, time }: MoneyEntry): Bill {
  const amount = fromCents(paid);
  return (
    recharges.get(outTradeNo) ?? {
      outTradeNo,
      outTransactionId: walletNumberOf(outTradeNo, payType),
      merchantCode,
      merchantName: member.merchant_name,
      operatorName: employeesOf(merchantCode)[0]?.employee_name ?? "",
      payType,
      orderStatus: "SUCCESS",
      ...SOURCES.recharge,
      refundType: 0,
      relationOrderNo: null,
      totalAmount: amount,
      receiptAmount: amount,
      discountAmount: 0,
      refundAmount: 0,
      payTime: formatDate(time, "yyyyMMddHHmmss"),
      memberName: member.member_name,
      mobile: member.mobile,
      memberLevel: member.member_level?.level_name ?? null,
      orderRemark: null,
      orderGoods: [],
    }
  );
}

/** The pay orders, refund orders and recharges of these stores between two times (yyyyMMddHHmmss), the newest first. */
export function billsOf(merchantCodes: string[], from = "", to = "9"): Bill[] {
  const sales = [...ordersOf(merchantCodes), ...mallSalesOf(merchantCodes)].filter(
    (order) => order.pay_status === 1 && (order.order_merchant.refund_amt > 0 || compact(order.pay_time ?? "") >= from),
  );
  const recharged = rechargesIn(merchantCodes, from ? dayOf(from) : daysBefore(DAYS), new Date());
  return [...recharged.map(billOfRecharge), ...sales.flatMap(billsOfOrder)]
    .filter(({ payTime }) => from <= payTime && payTime <= to)
    .sort((a, b) => Number(b.payTime) - Number(a.payTime) || b.refundType - a.refundType);
}

/** By its own number or the wallet's. */
export function findBill(merchantCodes: string[], number: string): Bill | undefined {
  const order = findOrder(number);
  if (order?.pay_status === 1 && merchantCodes.includes(order.merchant_code)) return billsOfOrder(order)[0];
  return billsOf(merchantCodes).find((bill) => bill.outTradeNo === number || bill.outTransactionId === number);
}

/** Money that comes in through the open API. */
export interface Takings {
  account: Account;
  merchantCode: string;
  outTradeNo: string;
  payType: string;
  amount: number;
  remark?: string | null;
  member?: Member | undefined;
}

const nameOf = ({ account, merchantCode }: Takings) =>
  (Object.values(STORES).find((store) => store.merchantCode === merchantCode) ?? account.merchant).merchantName;

function orderOf(takings: Takings): Order {
  const { account, merchantCode, outTradeNo, payType, amount, remark, member } = takings;
  const store = { merchantCode, merchantName: nameOf(takings), address: "" };
  const cashier = { employee_id: account.operatorId, employee_name: account.operatorName };
  const order = blankOrder(store, cashier, outTradeNo, amount);
  if (member) setMember(order, member);
  settle(order, PAY_TYPES.indexOf(payType));
  remarks.set(outTradeNo, remark ?? null);
  return order;
}

/** A sale: it counts in the day's figures. */
export function bookSale(takings: Takings): Bill {
  const order = orderOf(takings);
  addOrder(order);
  return billsOfOrder(order)[0]!;
}

/** A member's recharge: it stands in the list of orders, but is no sale. */
export function bookRecharge(takings: Takings): Bill {
  const bill = { ...billsOfOrder(orderOf(takings))[0]!, ...SOURCES.recharge };
  recharges.set(bill.outTradeNo, bill);
  return bill;
}

/** A refund that was booked under this number. */
export const findRefund = (refundNo: string) =>
  [...refunds.values()].flat().find((bill) => bill.outTradeNo === refundNo);

/** Gives money back, and takes goods back: the refund order, or the reason why not. */
export function bookRefund(
  bill: Bill,
  asked: { refundNo: string; amount: number; lines: BillLine[]; reason: string | null; operatorName: string },
): Bill | string {
  const order = findOrder(bill.outTradeNo);
  if (!order) return "该订单不支持退款";
  const taken = new Set<number>();
  const counts = asked.lines.map((line) => {
    const at = bill.orderGoods.findIndex(
      (sold, i) => !taken.has(i) && sold.goodsId === line.goodsId && sold.price === line.price,
    );
    taken.add(at);
    const sold = order.order_goods[at];
    const goods_cnt = line.goodsType === WEIGHED ? sold?.goods_cnt : line.quantity;
    return { order_goods_id: sold?.order_goods_id ?? -1, goods_cnt: goods_cnt ?? 0 };
  });
  const refusal = refund(order, counts, asked.amount);
  if (refusal) return refusal;
  countRefund(order, cents(asked.amount));
  if (order.order_goods.length === 0 && cents(order.order_merchant.refund_amt) < cents(order.pay_amt)) {
    order.order_refund_status = 0;
  }
  // A returned line keeps its share of the line's discount.
  const lines = [...taken].map((at, i) => {
    const sold = bill.orderGoods[at]!;
    const quantity = asked.lines[i]!.quantity ?? sold.quantity!;
    const share = Math.ceil((cents(sold.discountAmount) * quantity) / sold.quantity!);
    return { ...sold, quantity, discountAmount: fromCents(share) };
  });
  const made = {
    ...refundOf(bill, asked.refundNo, asked.amount, lines),
    payTime: now(),
    operatorName: asked.operatorName,
    orderRemark: asked.reason,
  };
  refunds.set(order.order_no, [...(refunds.get(order.order_no) ?? []), made]);
  return made;
}

/** What the payment channel keeps; cash and member balances cost nothing. */
export const feeOf = ({ payType, receiptAmount }: Bill) =>
  ["CASH", "MPAY"].includes(payType) ? 0 : fromCents(Math.round(cents(receiptAmount) * 0.0038));
