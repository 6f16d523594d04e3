/*
 * Makes up the mall orders of each store and keeps them as they move on. The first look at a store
 * seeds its ledger with 28 orders of earlier days and eleven of today, newest first; after that,
 * refunds, riders and new orders change the ledger and its order objects in place. No timer runs:
 * riders are moved on when `mallOrdersOf` is called, before the orders are handed out. Amounts are
 * held in yuan but added up in cents, to keep rounding errors out.
 */
import { daysBefore, formatDate } from "#/utils/date_util";
import { cents, fromCents, sumOf } from "#/utils/money";
import { STORES, type Store } from "./accounts";
import { dice } from "./dice";
import { isClosed } from "./made_orders";
import { mallOf, newMallId } from "./mall_goods";
import { newOrderNo } from "./order_record";

export const DELIVERY = { own: 0, pickup: 1, city: 2, platform: 5 };
/** The values of `orderAndDeliveryCode` outside 101 to 403. */
export const STATE = { done: 12, applied: 13, refunded: 14 };
export const AWAITS_APPROVAL = 4;

const PAY_TYPES = ["WXPAY", "WXPAY", "ALIPAY", "WXPAY"];
/**
 * Names, streets and pay types are taken in turn by the order's number. Their list lengths, 7, 5
 * and 4, share no factor, so the same three meet again only after 140 orders.
 */
const CUSTOMERS = ["林女士", "陈先生", "王女士", "黄先生", "蔡女士", "许先生", "张女士"];
const STREETS = ["思明南路", "湖滨北路", "莲前西路", "禾祥西路", "厦禾路"];
const MINUTE = 60_000;

/**
 * `goodsQuantity` is what was bought and `surplusQuantity` what has not been refunded yet; both
 * start out equal.
 */
export interface MallLine {
  goodsId: number;
  goodsOrderId: number;
  skuId: number;
  goodsName: string;
  spec: string;
  goodsQuantity: number;
  surplusQuantity: number;
  goodsPrice: number;
  goodsSellPrice: number;
  totalAmount: number;
  discountAmount: number;
  receiptAmount: number;
  discountDetail: string;
  discountDetailBean: "";
}

/** "promotion": the first line is sold at two thirds of its price. "coupon": a coupon that cannot be split takes 5 yuan off it. */
type Offer = "promotion" | "coupon";

function makeLines({ merchantCode }: Store, roll: () => number, offer?: Offer): MallLine[] {
  // Goods whose status is null count as on sale too. The lines depend on the mall as it is at this
  // moment, not on the dice alone.
  const onSale = mallOf(merchantCode).goods.filter(({ goodsStatus }) => goodsStatus !== 1);
  const first = Math.floor(roll() * onSale.length);
  // A roll of 0.3 takes the offsets 0 and 3, a roll of 0.7 all three. On a short shelf the offsets
  // wrap round to the same goods, and the Set keeps these from becoming two lines. With nothing on
  // sale there are no lines.
  const bought = new Set(
    [0, 3, 7].slice(0, 1 + Math.ceil(roll() * 2)).flatMap((i) => onSale[(first + i) % onSale.length] ?? []),
  );
  return [...bought].map(({ goodsId, goodsName, goodsPrice, goodsSpec }, i) => {
    const spec = goodsSpec?.[Math.floor(roll() * goodsSpec.length)];
    const price = spec?.price ?? goodsPrice ?? 0;
    const count = i === 0 ? 2 : 1;
    const total = cents(price) * count;
    // Only the first line, of two pieces, gets the offer. Rounding a sixth and doubling it gives
    // an even number of cents, which splits evenly over both pieces. At 10 yuan each: total 2000,
    // a sixth rounds to 333, so 666 cents come off, 333 for each piece. A coupon takes 500 cents,
    // but at most half of the line.
    const off =
      i === 0 && offer ? { promotion: Math.round(total / 6) * 2, coupon: Math.min(500, total / 2) }[offer] : 0;
    // `singleDiscountPriceStr` lists the discount once per piece, "3.33,3.33" in the example
    // above. A line without a discount gets `cardType` 0.
    const detail = {
      cardType: off ? { promotion: -1, coupon: 7 }[offer!] : 0,
      singleDiscountPriceStr: Array(count)
        .fill(fromCents(off / count))
        .join(),
      discountTotal: fromCents(off),
      price: fromCents((total - off) / count),
    };
    return {
      goodsId,
      goodsOrderId: newMallId(),
      skuId: goodsId * 10,
      goodsName,
      spec: spec?.name ?? "",
      goodsQuantity: count,
      surplusQuantity: count,
      goodsPrice: price,
      goodsSellPrice: price,
      totalAmount: fromCents(total),
      discountAmount: fromCents(off),
      receiptAmount: fromCents(total - off),
      discountDetail: JSON.stringify(detail),
      discountDetailBean: "",
    };
  });
}

/**
 * `i` is the order's number within its store. It seeds the dice and picks customer, street, pay
 * type and remark, so the same number brings the same choices again as long as the mall's goods
 * stay unchanged.
 */
function makeOrder(store: Store, i: number, at: Date, deliveryType: number, code: number, offer?: Offer) {
  const goodsList = makeLines(store, dice(`mall${store.merchantCode}${i}`), offer);
  const isPickup = deliveryType === DELIVERY.pickup;
  const packageFee = store === STORES.shop ? 0.5 : 2;
  const deliveryFeeAmount = isPickup ? 0 : 5;
  // Fees are part of the total, but the discount is not yet taken off. Goods for 35 yuan,
  // delivered by a restaurant, make 3500 + 700 = 4200 cents; with 666 cents off, `receiptAmount`
  // is 35.34.
  const total = cents(sumOf(goodsList, (line) => line.totalAmount)) + cents(packageFee + deliveryFeeAmount);
  const discountAmount = sumOf(goodsList, (line) => line.discountAmount);
  return {
    merchantCode: store.merchantCode,
    orderNo: newOrderNo(at),
    orderAndDeliveryCode: code,
    deliveryType,
    orderType: 4,
    createTime: formatDate(at, "yyyyMMddHHmmss"),
    expectTime: formatDate(new Date(at.getTime() + 45 * MINUTE), "yyyy-MM-dd HH:mm:00"),
    goodsList,
    packageFee,
    deliveryFeeAmount,
    totalAmount: fromCents(total),
    couponTotalAmount: offer === "coupon" ? discountAmount : null,
    activityTotalAmount: offer === "promotion" ? discountAmount : 0,
    mermberTotalAmount: 0,
    otherTotalAmount: 0,
    discountAmount,
    refundAmount: 0,
    receiptAmount: fromCents(total - cents(discountAmount)),
    payType: PAY_TYPES[i % PAY_TYPES.length]!,
    payStatus: 1,
    orderRemark: i % 3 ? "" : store === STORES.shop ? "放门口就好，谢谢" : "少放辣，谢谢",
    receiveName: CUSTOMERS[i % CUSTOMERS.length]!,
    receiveTel: `1390000${2000 + i}`,
    receiveAddress: isPickup ? store.address : `厦门市思明区${STREETS[i % STREETS.length]}${20 + i}号`,
    fetchCode: isPickup ? String(1000 + i) : undefined,
    pickupCode: deliveryType === DELIVERY.city ? 100 + i : undefined,
  };
}

/** What happens to an order after it was placed. */
interface Later {
  operatorName?: string;
  operatorTime?: string;
  deliveryTypeDetail?: string;
  carrierName?: string;
  carrierTel?: string;
  refundStatus?: number;
  refundTime?: string;
  clientRefundTime?: string;
  clientRefundReason?: string;
  applyRefundAmount?: number;
  /** 0: the whole order is applied for. */
  allReturn?: number;
  refundOrderMallGoodsList?: MallLine[];
  refundApprovalOrderMallGoodsList?: MallLine[];
}
export type MallOrder = ReturnType<typeof makeOrder> & Later;

/** The customer of a finished order asks for all of it back, or for one piece. */
export function applyForRefund(order: MallOrder, isWhole: boolean) {
  // The lines are copies, so that asking for one piece does not touch `surplusQuantity` on the
  // order itself.
  const lines = isWhole
    ? order.goodsList.map((line) => ({ ...line }))
    : order.goodsList.slice(0, 1).map((line) => ({ ...line, surplusQuantity: 1 }));
  // No money moves yet: `refundAmount` stays as it is until `refundLines` runs. A request for the
  // whole order covers the fees as well, one for a piece just its selling price.
  Object.assign(order, {
    orderAndDeliveryCode: STATE.applied,
    refundStatus: AWAITS_APPROVAL,
    allReturn: isWhole ? 0 : 1,
    applyRefundAmount: isWhole ? order.receiptAmount : lines[0]?.goodsSellPrice,
    clientRefundTime: formatDate(new Date()),
    clientRefundReason: isWhole ? "送达太晚" : "包装破损",
    refundApprovalOrderMallGoodsList: lines,
  });
}

/** Money goes back for some pieces of the order's lines. */
export function refundLines(order: MallOrder, counts: Map<MallLine, number>, amount: number) {
  // The keys of `counts` must be the line objects of `goodsList` itself, since the subtraction
  // changes them, and no count may exceed what is left of its line. The copies are made afterwards
  // and so carry the new remainder: one of two pieces refunded gives a surplus of 1.
  for (const [line, count] of counts) line.surplusQuantity -= count;
  const lines = [...counts].map(([line, goodsQuantity]) => ({ ...line, goodsQuantity }));
  // Amounts and lines add up over several refunds, while the customer's pending request is
  // cleared.
  Object.assign(order, {
    orderAndDeliveryCode: STATE.refunded,
    refundStatus: 1,
    refundTime: formatDate(new Date()),
    refundAmount: fromCents(cents(order.refundAmount) + cents(amount)),
    refundOrderMallGoodsList: [...(order.refundOrderMallGoodsList ?? []), ...lines],
    refundApprovalOrderMallGoodsList: undefined,
  });
}

/** Today's orders of every store, the oldest first. */
const TODAY: [deliveryType: number, code: number, offer?: Offer][] = [
  [DELIVERY.own, STATE.refunded],
  [DELIVERY.city, STATE.applied],
  [DELIVERY.own, STATE.applied],
  [DELIVERY.pickup, STATE.done, "coupon"],
  [DELIVERY.city, STATE.done, "promotion"],
  [DELIVERY.own, 402],
  [DELIVERY.city, 208],
  [DELIVERY.pickup, 101],
  [DELIVERY.city, 202, "promotion"],
  [DELIVERY.pickup, 103],
  [DELIVERY.city, 201],
];
/** In turn, for the orders of earlier days and for new ones. */
const KINDS = [
  [DELIVERY.city, 201],
  [DELIVERY.pickup, 103],
  [DELIVERY.own, 401],
  [DELIVERY.platform, 201],
] as const;
const EARLIER = 28;

function seed(store: Store): MallOrder[] {
  const now = new Date();
  const sinceMidnight = now.getTime() - daysBefore(0).setHours(0, 0, 0, 0);
  // Keeps the orders within today even shortly after midnight. At 01:00 the gap is 60 / 12 = 5
  // minutes and the oldest order dates from 00:05; later in the day the gap is 12 minutes.
  const gap = Math.min(12 * MINUTE, sinceMidnight / (TODAY.length + 1));
  const openDays = Array.from({ length: EARLIER }, (_, i) => daysBefore(i + 1)).filter(
    (day) => !isClosed(store.merchantCode, day, now),
  );
  const earlier = Array.from({ length: EARLIER }, (_, i) => {
    // Two orders fall on each open day, at 11 and at 18 o'clock: the first pair lands on the 14th
    // open day back, the last one on the most recent. The date is copied because `setHours` would
    // change the one that both orders of a day share.
    const at = new Date(openDays[Math.ceil((EARLIER - i) / 2) - 1]!);
    at.setHours(i % 2 ? 18 : 11, (i * 17) % 60);
    return makeOrder(store, i, at, KINDS[i % KINDS.length]![0], STATE.done);
  });
  const today = TODAY.map((plan, i) =>
    makeOrder(store, EARLIER + i, new Date(now.getTime() - (TODAY.length - i) * gap), ...plan),
  );
  const orders: MallOrder[] = [...earlier, ...today];
  // `makeOrder` only sets the state code; the fields that go with a refund or a pick-up are filled
  // in here.
  for (const order of orders) {
    const code = order.orderAndDeliveryCode;
    if (code === STATE.applied) applyForRefund(order, order.deliveryType === DELIVERY.own);
    if (code === STATE.refunded) {
      refundLines(order, new Map(order.goodsList.map((line) => [line, line.goodsQuantity])), order.receiptAmount);
    }
    if (code === STATE.done && order.fetchCode) {
      // The pick-up is recorded for the expected time, or for now if that still lies ahead. Both
      // are texts that start with the year, so sorting them puts the earlier one first.
      const operatorTime = [order.expectTime, formatDate(now)].sort()[0];
      Object.assign(order, { operatorName: store.contactName, operatorTime });
    }
  }
  // Built from the oldest on, but a ledger is kept newest first.
  return orders.reverse();
}

/** How long a rider takes for each step: to accept, to collect, to deliver. */
const RIDER_STEP = 20_000;
const RIDER_STEPS = new Map([
  [203, 204],
  [204, 205],
  [205, STATE.done],
]);
/** When each order that is with a rider took its last step. */
const riding = new Map<MallOrder, number>();

export function callRider(order: MallOrder) {
  order.orderAndDeliveryCode = 203;
  riding.set(order, Date.now());
}

/** False: the order is not with a rider. */
export function moveRider(order: MallOrder, at = Date.now()) {
  // The step to `STATE.done` leaves the order in `riding`; the next call finds no further step and
  // removes it. The same happens to an order that was refunded on the way.
  const next = RIDER_STEPS.get(order.orderAndDeliveryCode);
  if (next === undefined) {
    riding.delete(order);
    return false;
  }
  Object.assign(order, { orderAndDeliveryCode: next, carrierName: "郑师傅", carrierTel: "13900008888" });
  // Notes the time the step was due, not the time somebody looked, so that late looks do not slow
  // the rider down.
  riding.set(order, at);
  return true;
}

function letRidersRide() {
  for (const [order, since] of riding) {
    // Catches up on all steps since the last look. An order called 65 seconds ago passes 204, 205
    // and `STATE.done`, due after 20, 40 and 60 seconds. `moveRider` may delete from the map
    // during this loop, which a Map allows.
    let due = since + RIDER_STEP;
    while (due <= Date.now() && moveRider(order, due)) due += RIDER_STEP;
  }
}

const ledgers = new Map<string, MallOrder[]>();

function ledgerOf(merchantCode: string) {
  const store = Object.values(STORES).find((one) => one.merchantCode === merchantCode);
  // A code that is not in `STORES`, such as that of a store added later, gets an empty ledger.
  const orders = ledgers.get(merchantCode) ?? (store ? seed(store) : []);
  ledgers.set(merchantCode, orders);
  return orders;
}

/** The mall orders of some stores, the newest first. */
export function mallOrdersOf(merchantCodes: string[]) {
  letRidersRide();
  // `flatMap` builds a new array, so sorting leaves the ledgers in their order; the orders in it
  // are still the ledgers' own objects.
  return merchantCodes.flatMap(ledgerOf).sort((a, b) => Number(b.createTime) - Number(a.createTime));
}

/** The totals of the open API's trade statistics, over the mall orders of some stores from one day to another. */
export function mallTotalsOf(merchantCodes: string[], from: Date, to: Date) {
  // Both days count in full. `createTime` has 14 digits in the same layout, so comparing the texts
  // compares the times.
  const [first, last] = [`${formatDate(from, "yyyyMMdd")}000000`, `${formatDate(to, "yyyyMMdd")}235959`];
  const orders = mallOrdersOf(merchantCodes).filter(({ createTime }) => createTime >= first && createTime <= last);
  // A fully refunded order adds nothing to `totalTradeAmt` but still counts in `totalTradeCnt`.
  return {
    totalOrderAmt: sumOf(orders, (order) => order.totalAmount),
    totalOrderCnt: orders.length,
    totalTradeAmt: sumOf(orders, (order) => order.receiptAmount - order.refundAmount),
    totalTradeCnt: orders.length,
    totalDiscountableAmt: sumOf(orders, (order) => order.discountAmount),
    totalRefundAmt: sumOf(orders, (order) => order.refundAmount),
    totalRefundCnt: orders.filter((order) => order.refundAmount > 0).length,
  };
}

/** A customer orders in the store's mall. */
export function newMallOrder(store: Store): MallOrder {
  const orders = ledgerOf(store.merchantCode);
  // A freshly seeded ledger holds 39 orders, so the first new one takes the first of `KINDS` and
  // the fifth starts over.
  const [deliveryType, code] = KINDS[(orders.length - EARLIER - TODAY.length) % KINDS.length]!;
  const order = makeOrder(store, orders.length, new Date(), deliveryType, code);
  // Put in front to keep the ledger newest first; its growing length gives the next order its
  // number.
  orders.unshift(order);
  return order;
}
