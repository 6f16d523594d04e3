import type { CouponConsumes } from "#/model/catering_order/coupon_consume_resp";
import { DISCOUNT, DiscountCouponResp, DiscountInfo } from "#/model/catering_order/discount_info";
import type { Reduction } from "#/model/catering_order/reduction";
import type { OrderGoods, RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { Discount, OrderRemark } from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import { writeJson } from "#/utils/json";
import { type Amount, cents, cut, fromCents, sumOf } from "#/utils/money";
import { tidy } from "#/utils/num_util";

// The money rules of the checkout. Its words:
// amount     what an order costs
// base       the part of the amount that can be discounted
// reduction  what is granted on the whole order: a rate, a relief, or vouchers that were redeemed for it
// off        what the reduction takes off the amount
// due        what is left to pay

/** The two amounts of an order that these rules need. */
export interface Payable {
  amount: number;
  base: number;
}

const isRate = (rate: number) => rate > 0 && rate < 10;

export const faceAmount = (coupons: readonly CouponConsumes[]) =>
  tidy(coupons.reduce((sum, { faceAmt }) => sum + faceAmt, 0));

/** Whether a reduction is at most the discountable base, compared in cents. */
export const fits = (off: number, { base }: Payable) => cents(off) <= cents(base);

export const TOO_MUCH = {
  coupons: "代金券累计金额不得大于商品可优惠金额",
  relief: "减免金额不得大于可优惠金额",
};

/** The amount that the reduction takes off. It is not rounded, because it is sent unrounded. */
export function offOf({ base }: Payable, reduction: Reduction): number {
  if (reduction.kind === "rate") return isRate(reduction.rate) ? base - base * (reduction.rate * 0.1) : 0;
  if (reduction.kind === "relief") return reduction.relief;
  return reduction.kind === "coupons" ? faceAmount(reduction.coupons) : 0;
}

/** `offOf` rounded to the cent, for screens and receipts. Together with `dueOf` it adds up to the order's amount. */
export const shownOff = (payable: Payable, reduction: Reduction) => fromCents(cents(offOf(payable, reduction)));

export const dueOf = (payable: Payable, reduction: Reduction) =>
  fromCents(Math.max(0, cents(payable.amount) - cents(offOf(payable, reduction))));

const PLATFORMS = new Map([
  [4, "美团券优惠"],
  [5, "抖音券优惠"],
]);

/** The request fields that describe the reduction. Set `isPaidFirst` if the order is placed together with its payment. */
export function partsOf(
  payable: Payable,
  reduction: Reduction,
  { isPaidFirst = false } = {},
): { discount: Discount | null; remark: OrderRemark | null } {
  const { kind } = reduction;
  const off = offOf(payable, reduction);
  const nothing = { discount: null, remark: null };
  if (kind === "none" || (kind === "rate" && !isRate(reduction.rate))) return nothing;
  if (kind === "rate") {
    const discount = new Discount({ discountAmt: off, unDiscountAmt: payable.amount - payable.base });
    return { discount, remark: remarkOf(`整单${reduction.rate}折`, off, DISCOUNT.rate) };
  }
  const discount = new Discount(isPaidFirst ? { reductionAmt: off } : { discountAmt: off });
  if (kind === "relief") return { discount, remark: remarkOf("整单优惠", off, DISCOUNT.relief) };
  const { coupons } = reduction;
  if (!coupons.length) return nothing;
  if (isPaidFirst) return { discount, remark: null };
  const title = PLATFORMS.get(coupons[0]!.channelType ?? 0) ?? "";
  return { discount, remark: remarkOf(title, off, DISCOUNT.coupons, coupons) };
}

function remarkOf(
  discountTitle: string,
  discountAmt: number,
  discountType: number,
  coupons?: readonly CouponConsumes[],
) {
  const discountCoupon = coupons?.map(
    ({ faceAmt, couponCode, recordNo, couponTitle }) =>
      new DiscountCouponResp({
        couponAmt: faceAmt,
        couponCnt: 1,
        couponCode,
        couponConsumeRecordNo: recordNo,
        couponTitle,
      }),
  );
  const info = new DiscountInfo({
    discountTitle,
    discountAmt,
    discountType,
    ...(discountCoupon && { discountCoupon }),
  });
  return new OrderRemark({ merchantRemark: writeJson(info) });
}

/** The add-ons of a whole line. */
export const plusOf = ({ goodsPlus }: OrderGoods) => sumOf(goodsPlus ?? [], ({ plusAmt }) => plusAmt);

/** What an ordered line costs at list prices, and for members of a level. Add-ons and packing cost everybody the same. */
export function lineAmounts(line: OrderGoods, levelId: Id) {
  const count = line.goodsCnt ?? 0;
  const packing = line.goodsPackStatus === 1 ? (line.goodsPackFee ?? 0) * count : 0;
  const extras = plusOf(line) + packing;
  return {
    total: cut((line.goodsPrice ?? 0) * count + extras),
    receipt: cut(line.getMemberPrice(levelId) * count + extras),
  };
}

/** What packing a whole line costs. */
export const packingOf = ({ goodsPackAmt, goodsPackStatus, goodsPackFee, goodsCnt }: OrderGoods) =>
  goodsPackAmt ?? (goodsPackStatus === 1 ? (goodsPackFee ?? 0) * (goodsCnt ?? 0) : 0);

/**
 * The unit price at which each line of an order was charged, for the order's `amount`. Lines carry their member prices, granted or not:
 * they hold for the order if its sum at member prices is nearer to the amount than its sum at list prices.
 */
export function chargedPrices(order: RestaurantOrder, amount: Amount): (line: OrderGoods) => number {
  const { orderGoods, orderMember, orderTable, orderFetch, orderDelivery, orderService } = order;
  const levelId = orderMember?.memberLevelId ?? null;
  const listPrice = (line: OrderGoods) => line.goodsPrice ?? 0;
  if (amount == null || levelId === null) return listPrice;

  // The same packing may be listed by line, with the table and with the pickup.
  const packing = Math.max(sumOf(orderGoods, packingOf), orderTable?.packAmt ?? 0, orderFetch?.packAmt ?? 0);
  const fees = [
    orderTable?.tableFee,
    orderTable?.tablewareAmt,
    orderDelivery?.deliveryFeeAmt,
    orderService?.serviceAmt,
  ];
  const extras = cents(sumOf(orderGoods, plusOf)) + cents(sumOf([packing, ...fees], (fee) => fee));
  const costOf = (line: OrderGoods, price: number) => cents(cut(price * (line.goodsCnt ?? 0)));
  const savedAt = (priceOf: (line: OrderGoods) => number) =>
    orderGoods.reduce((sum, line) => sum + costOf(line, priceOf(line)), extras) - cents(amount);

  const ofMember = (line: OrderGoods) => Math.min(line.getMemberPrice(levelId), listPrice(line));
  // A member price of 0 may stand for none, so the order must have saved all of that line, beside what the others saved. Each line may
  // have been rounded up by a cent.
  const saved = savedAt((line) => ofMember(line) || listPrice(line)) + orderGoods.length;
  const granted = (line: OrderGoods) =>
    ofMember(line) || (saved >= costOf(line, listPrice(line)) ? 0 : listPrice(line));
  return Math.abs(savedAt(granted)) < Math.abs(savedAt(listPrice)) ? granted : listPrice;
}
