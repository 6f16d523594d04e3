/*
 * Turns an order into the statement that is shown or printed, in layers. `slip` fills the basic
 * fields; `detailed` replaces its goods with merged lines and adds subtotals and fees;
 * `preStatement` and `receipt` then set the amounts and the discount, the first from a reduction
 * that is not paid yet, the second from what the paid order records. A later layer overwrites the
 * fields of an earlier one. `print` hands the finished entity to the terminal as JSON.
 */
import type { CouponConsumes } from "#/model/catering_order/coupon_consume_resp";
import type { Reduction } from "#/model/catering_order/reduction";
import type { OrderGoods, RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { type CheckoutFacts, Goods, StatementEntity, Subtotals } from "#/model/print/statement_entity";
import { toast } from "#/overlay/toast";
import * as taldor from "#/platform/taldor";
import { isSUNMIPOS } from "#/services/common_util";
import { getPayType } from "#/services/order/order_provider";
import { getNowDateStr } from "#/utils/date_util";
import { writeJson } from "#/utils/json";
import { type Amount, amountText } from "#/utils/money";
import { dueOf, type Payable, shownOff } from "./checkout";

/**
 * Does not pad to two decimals: 50.7 gives "50.7", where `amountText` alone gives "50.70". A
 * missing amount becomes an empty text.
 */
const plain = (amount: Amount) => amountText(amount, { format: "plain", absent: "" });

/**
 * Cuts the count to a whole number and takes a missing one as 0. The remark stays null unless the
 * caller passes it. For merged lines the sum is cut, not each part: 1.5 + 1.5 prints as 3.
 */
const goodsOf = (line: OrderGoods, count = line.goodsCnt, remark: string | null = null) =>
  new Goods({
    goodsName: line.goodsName,
    goodsPrice: amountText(line.goodsPrice),
    count: Math.trunc(count ?? 0),
    remark,
  });

/** Merges the lines of the same dish and price. Fully cancelled lines come last, with their remark. */
function mergedGoods(lines: OrderGoods[]) {
  // A Map keeps the order of insertion, so merged dishes follow the order of their first lines.
  // The sum is kept beside the line, so that the order itself is not changed.
  const counts = new Map<string, { line: OrderGoods; count: number }>();
  lines.forEach((line, i) => {
    const count = line.goodsCnt ?? 0;
    // A count of 0 is left for the end of the list; a negative or missing one appears nowhere.
    if (count <= 0) return;
    // Without a `skuId` nothing shows that two lines are the same dish, so the index keeps them
    // apart. Otherwise the price is part of the key: one dish at 12.5 and at 10 gives two lines.
    const key = line.skuId === null ? String(i) : [line.skuId, line.goodsName, line.goodsPrice].join();
    const same = counts.get(key);
    if (same) same.count += count;
    else counts.set(key, { line, count });
  });
  return [
    ...[...counts.values()].map(({ line, count }) => goodsOf(line, count)),
    ...lines.filter((line) => line.goodsCnt === 0).map((line) => goodsOf(line, 0, line.goodsRemark)),
  ];
}

/**
 * Adds up the unmerged lines by category and formats only the final sums. Lines without a category
 * share the name "".
 */
function subtotals(lines: OrderGoods[]) {
  const sums = new Map<string, number>();
  for (const { goodsCate, goodsPrice, goodsCnt } of lines) {
    const name = goodsCate?.goodsCateName ?? "";
    // Without the lower limit of 0, a negative count would reduce its category. A cancelled line
    // adds 0, but its category is still listed.
    sums.set(name, (sums.get(name) ?? 0) + (goodsPrice ?? 0) * Math.max(0, goodsCnt ?? 0));
  }
  return [...sums].map(([cateName, sum]) => new Subtotals({ cateName, catePrice: amountText(sum) }));
}

/** The fields that every receipt of an order has. On their own, they make the slip of an open order. */
export const slip = (order: RestaurantOrder) =>
  new StatementEntity({
    orderType: order.orderStatus === 2 ? 1 : 0,
    tableNo: order.orderTable?.table?.tableName ?? "",
    openingTime: order.orderEmployee?.createTime ?? "",
    checkOutTime: order.payTime ?? "",
    orderRemark: order.orderTable?.tableRemark ?? "",
    goodsList: order.orderGoods.map((line) => goodsOf(line, line.goodsCnt, line.goodsRemark)),
    totalConsumption: amountText(order.orderAmt),
    orderNo: (order.orderNo ?? "").slice(-10),
    cashier: order.orderEmployee?.employeeName ?? "",
    store: order.merchantName,
    address: order.merchantInfo?.address ?? "",
    printTime: getNowDateStr(),
  });

/**
 * Changes the statement it is given and returns the same object. `slip` creates a new one on each
 * call, so two statements do not share these changes.
 */
const having = (statement: StatementEntity, more: Partial<StatementEntity>) => Object.assign(statement, more);

const detailed = (order: RestaurantOrder) =>
  having(slip(order), {
    goodsList: mergedGoods(order.orderGoods),
    cateList: subtotals(order.orderGoods),
    tableFee: amountText(order.orderTable?.tableFee),
    tablewareAmt: amountText(order.orderTable?.tablewareAmt),
    packAmt: amountText(order.orderTable?.packAmt),
  });

/** What the guest is shown before paying. */
export function preStatement(order: RestaurantOrder, payable: Payable, reduction: Reduction) {
  const off = shownOff(payable, reduction);
  const coupons: readonly CouponConsumes[] = reduction.kind === "coupons" ? reduction.coupons : [];
  // Fields of the other kinds of reduction are still set, to 0 or null. With several coupons,
  // `discountType` comes from the last one.
  return having(detailed(order), {
    preferential: off > 0 ? amountText(off) : null,
    allPrice: amountText(dueOf(payable, reduction)),
    discountNum: String(reduction.kind === "rate" ? reduction.rate : 0),
    reliefAmt: amountText(reduction.kind === "relief" ? reduction.relief : 0),
    couponList: coupons.length ? coupons.map(({ couponTitle }) => couponTitle ?? "") : null,
    discountType: coupons.length ? plain(coupons[coupons.length - 1]!.channelType) : null,
  });
}

/** The receipt of a paid order. */
export const receipt = (order: RestaurantOrder, facts: CheckoutFacts) =>
  having(detailed(order), {
    orderType: 1,
    totalConsumption: plain(order.orderAmt),
    preferential: plain(order.orderDiscount?.discountAmt),
    allPrice: plain(order.orderMerchant?.receiptAmt),
    payType: getPayType(order.payType),
    discountNum: String(facts.discountNum),
    reliefAmt: String(facts.reliefAmt),
    couponList: facts.coupons.length ? facts.coupons : [""],
    discountType: String(facts.couponType),
    businessType: String(facts.businessType),
  });

/** Sends a receipt to the terminal's built-in printer. Errors are ignored, because the printer reports them itself. */
export function print(statement: StatementEntity) {
  // The call is not awaited, so the caller goes on before printing has finished.
  if (isSUNMIPOS()) taldor.getPrint({ data: writeJson(statement) }).catch(() => {});
}

/** Prints at the user's request, with a toast if this device has no printer. */
export function printOnDemand(statement: StatementEntity) {
  if (taldor.isAvailable()) print(statement);
  else toast("当前设备不支持打印小票");
}
