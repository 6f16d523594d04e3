import { jsonText, part } from "#/model/record";
import { ShopOrderDiscountDetail, ShopOrderGoods, ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import { tellOutcome } from "#/overlay/toast";
import * as ShopOrderPresenter from "#/pages/shop/presenter/shop_order_presenter";
import { createOrderNo } from "#/services/pay_util";
import { refundOnce } from "#/services/refund_once";
import { writeJson } from "#/utils/json";
import { amountText, cents, fromCents } from "#/utils/money";
import { realText } from "#/utils/num_util";
import { Observed } from "#/utils/observed";
import { AWAITS_APPROVAL, afterSaleStateOf, stateOf } from "./shop_order_helper";

/** The kinds of discount that cannot be split among pieces. */
const UNSPLITTABLE = [-2, 5, 7, 8];

const discountDetail = jsonText(part(() => ShopOrderDiscountDetail));

function isUnsplittable(line: ShopOrderGoods) {
  try {
    return UNSPLITTABLE.includes(discountDetail.read(line.discountDetail, "discountDetail")?.cardType ?? 0);
  } catch {
    return false; // an unreadable detail names no kind
  }
}

/** How many pieces of a line can still be refunded. */
export const surplusOf = (line: ShopOrderGoods) => line.surplusQuantity ?? line.goodsQuantity ?? 0;

const total = <T>(items: readonly T[], valueFor: (item: T) => number) =>
  items.reduce((sum, item) => sum + valueFor(item), 0);
const isSameLine = (a: ShopOrderGoods, b: ShopOrderGoods) =>
  a.goodsOrderId !== null && a.goodsOrderId === b.goodsOrderId;

/** How many pieces of a line can still be refunded, as far as a copy of its order tells. */
const leftIn = ({ goodsList, orderMallGoodsList }: ShopOrderTakeout, id: ShopOrderGoods["goodsOrderId"]) =>
  (goodsList ?? orderMallGoodsList)?.find((one) => id !== null && one.goodsOrderId === id)?.surplusQuantity ?? null;

// The four functions below reckon in cents.

const soldFor = (line: ShopOrderGoods, count: number) => count * cents(line.goodsSellPrice ?? line.goodsPrice);

/** What a whole line brought in. Where the line does not say, it is its share of what the order's goods brought in. */
function receiptOf(order: ShopOrderTakeout, line: ShopOrderGoods) {
  // All at 0: the backend has not filled them in. A gift among paid lines stays at 0.
  const hasReceipts = [line, ...(order.orderMallGoodsList ?? [])].some(({ receiptAmount }) => receiptAmount !== 0);
  if (line.receiptAmount !== null && hasReceipts) return cents(line.receiptAmount);
  const whole = (one: ShopOrderGoods) => soldFor(one, one.goodsQuantity ?? surplusOf(one));
  const received = cents(order.receiptAmount) - cents(order.packageFee) - cents(order.deliveryFeeAmount);
  return Math.floor(
    (whole(line) * Math.max(received, 0)) / Math.max(total(order.orderMallGoodsList ?? [line], whole), 1),
  );
}

/** What goes back for some pieces of a line: their selling price, but no more than was paid for them. */
function paidFor(order: ShopOrderTakeout, line: ShopOrderGoods, count: number) {
  // A line in a refund application may hold only the requested count, so the price paid per piece comes from the order's own line.
  const ordered = order.orderMallGoodsList?.find((one) => isSameLine(one, line)) ?? line;
  const pieces = Math.max(ordered.goodsQuantity ?? surplusOf(ordered), count, 1);
  return Math.min(soldFor(line, count), Math.floor((receiptOf(order, ordered) * count) / pieces));
}

/** What is left of the payment after earlier refunds. If the order lacks their total, it is calculated from the refunded pieces. */
function leftOf(order: ShopOrderTakeout) {
  const gone = (line: ShopOrderGoods) => paidFor(order, line, Math.max((line.goodsQuantity ?? 0) - surplusOf(line), 0));
  const refunded =
    order.refundAmount === null ? total(order.orderMallGoodsList ?? [], gone) : cents(order.refundAmount);
  return Math.max(cents(order.receiptAmount) - Math.abs(refunded), 0);
}

const decimalText = (amount: number | null) => (amount === null ? null : realText(amount));

/** The order does not list its refund numbers, so the proof is that it has changed by exactly this refund since just before sending. */
interface Proof {
  isApproval: boolean;
  /** This refund, and the sum of all with it, in cents. */
  amount: number;
  refunded: number;
  /** How many pieces of each chosen line can still be refunded after it. */
  left: [goodsOrderId: ShopOrderGoods["goodsOrderId"], count: number][];
}

function showsRefund(later: ShopOrderTakeout, { isApproval, amount, refunded, left }: Proof) {
  if (amount === 0 || cents(later.refundAmount) !== refunded) return false;
  if (isApproval) return later.refundStatus !== AWAITS_APPROVAL;
  return left.every(([id, count]) => leftIn(later, id) === count);
}

/** Which pieces of an order are refunded, and for how much. A customer's refund application is approved unchanged. */
export class ShopOrderRefundHelper extends Observed {
  readonly isApproval: boolean;
  readonly orderGoods: ShopOrderGoods[];
  /** Nothing can be chosen: every line goes back in full. */
  readonly mustRefundAll: boolean;
  /** Whether a choice was ever made. */
  isTouched = false;
  /** The lines are those of the application, not the order's own. */
  private readonly isAsApplied: boolean;
  /** The count chosen by the index of its line, in the order of choosing. */
  private selected = new Map<number, number>();

  /** `cancels`: all that is left of the order goes back, also where the customer has applied for less. */
  constructor(
    readonly order: ShopOrderTakeout,
    private readonly options: { cancels?: boolean } = {},
  ) {
    super();
    this.isApproval = order.refundStatus === AWAITS_APPROVAL;
    this.isAsApplied = this.isApproval && !options.cancels;
    this.orderGoods = (this.isAsApplied ? order.refundApprovalOrderMallGoodsList : order.orderMallGoodsList) ?? [];
    this.mustRefundAll = options.cancels || this.isApproval || this.orderGoods.some(isUnsplittable);
    if (this.mustRefundAll) this.refundAll();
  }

  countOf(index: number) {
    return this.selected.get(index) ?? 0;
  }

  setCount(index: number, count: number) {
    this.isTouched = true;
    if (count > 0) this.selected.set(index, count);
    else this.selected.delete(index);
    if (this.isAllChosen) this.refundAll();
  }

  refundAll() {
    this.isTouched = true;
    this.selected = new Map(this.orderGoods.map((line, i) => [i, surplusOf(line)]));
  }

  private get chosen() {
    return [...this.selected].map(([index, count]) => ({ line: this.orderGoods[index]!, count }));
  }

  private get isAllChosen() {
    return this.isTouched && this.orderGoods.every((line, i) => this.countOf(i) === surplusOf(line));
  }

  /** The fees go back as well. */
  get isWholeOrder() {
    return this.isAsApplied ? this.order.allReturn === 0 : this.isAllChosen;
  }

  /** The chosen pieces at their selling price. */
  get goodsAmount() {
    return fromCents(total(this.chosen, ({ line, count }) => soldFor(line, count)));
  }

  get refundAmount() {
    const { order } = this;
    const pieces = total(this.chosen, ({ line, count }) => paidFor(order, line, count));
    return fromCents(this.isWholeOrder ? leftOf(order) : Math.min(pieces, leftOf(order)));
  }

  /** The order's discount once everything is selected; until then, the selected pieces' price minus what was paid for them. */
  get shownDiscount() {
    return this.isAllChosen ? this.order.discountAmount : fromCents(cents(this.goodsAmount) - cents(this.refundAmount));
  }

  /** The order as the refund's voucher prints it. */
  get voucher() {
    return Object.assign(ShopOrderTakeout.fromJson(this.order.toJson()), {
      refundAmount: this.refundAmount,
      totalAmount: this.goodsAmount,
      refundOrderMallGoodsList: this.chosen
        .filter(({ count }) => count > 0) // the whole order also names the lines that were refunded before
        .map(({ line, count }) => ShopOrderGoods.fromJson({ ...line.toJson(), goodsQuantity: count })),
    });
  }

  private getRefundList() {
    const asText = (value: unknown) => value?.toString();
    return writeJson(
      this.chosen.map(({ line, count }) => ({
        goodsId: asText(line.goodsId),
        refundGoodAmount: decimalText(line.receiptAmount) ?? undefined, // of the whole line, whatever the count
        skuId: asText(line.skuId),
        refundQuantity: String(count),
        goodsOrderId: asText(line.goodsOrderId),
      })),
    );
  }

  /** Sends the refund at most once, and tells its success: a failed reload of the list is then not taken for a failed refund. */
  async send(refundReason = "") {
    const { order, isApproval, chosen, refundAmount } = this;
    const refundGoodsInfo = isApproval ? null : this.getRefundList();
    let before = order;
    const outcome = await refundOnce({
      subject: `mall ${order.orderNo}`,
      from: {
        order,
        async read() {
          const now = await ShopOrderPresenter.getOrder(order);
          before = now ?? before;
          return now;
        },
        refundsOf: (one) => [
          one.refundStatus,
          ...[one.receiptAmount, one.refundAmount].map((amount) => (amount === null ? null : cents(amount))),
          ...(order.orderMallGoodsList ?? []).map(({ goodsOrderId }) => leftIn(one, goodsOrderId)),
        ],
        stateOf: isApproval || this.options.cancels ? stateOf : afterSaleStateOf,
      },
      content: [refundAmount, refundGoodsInfo],
      newNumber: createOrderNo,
      send: (refundNo) =>
        ShopOrderPresenter.refundOrder(
          {
            orderNo: order.orderNo,
            refundNo,
            refundAmount: amountText(refundAmount),
            refundReason,
            orderSource: isApproval ? "0" : "2",
            couponTotalAmount: decimalText(order.couponTotalAmount),
            activityTotalAmount: decimalText(order.activityTotalAmount),
            otherTotalAmount: decimalText(order.otherTotalAmount),
            verifyStatus: "1",
            refundGoodsInfo,
            operateType: isApproval ? "2" : null,
          },
          refundAmount,
        ),
      proof: (): Proof => ({
        isApproval,
        amount: cents(refundAmount),
        refunded: cents(before.refundAmount) + cents(refundAmount),
        left: chosen.map(({ line, count }) => [line.goodsOrderId, surplusOf(line) - count]),
      }),
      lookUp: async (_, proof) => {
        const later = await ShopOrderPresenter.lookUpOrder(order);
        return later !== null && showsRefund(later, proof);
      },
    });
    if (outcome.state === "done") tellOutcome("done", "退款成功", refundAmount);
    return outcome;
  }
}
