import type { Granted } from "#/model/catering_order/reduction";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import type { OrderPay } from "#/model/order_meal/order_menu_bean";
import { toast } from "#/overlay/toast";
import { partsOf } from "#/services/order_meal/checkout";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { preStatement, print } from "#/services/order_meal/statement";
import { CheckoutState, type Sold } from "./checkout_state";

/** The bill of an order that was placed before. */
export class OrderMealPayPageState extends CheckoutState {
  order: RestaurantOrder | null = null;
  hasFailed = false;
  protected readonly businessType: 0 | 1;

  constructor(
    private readonly wanted: {
      merchantCode: string | null;
      orderNo: string;
      granted?: Granted;
      businessType?: 0 | 1;
    },
  ) {
    super();
    this.businessType = wanted.businessType ?? 0;
    if (wanted.granted) this.granted = wanted.granted;
  }

  async load() {
    const { merchantCode, orderNo } = this.wanted;
    this.hasFailed = false;
    this.order = (await OrderMealPresenter.orderQuery(merchantCode, orderNo).catch(() => null)) ?? this.order;
    this.hasFailed = !this.order;
  }

  get subject() {
    return this.wanted.orderNo;
  }
  get sold(): Sold {
    const { orderAmt = null, orderGoods = [], orderMember } = this.order ?? {};
    const levelId = orderMember?.memberLevelId ?? null;
    return {
      orderAmt,
      orderGoods: orderGoods.map((line) => {
        const { goodsId, goodsName, goodsCnt, goodsPlus } = line;
        // Guests who pay first have been told an amount at the cart's bill, where add-ons are discounted too.
        const plus =
          this.businessType === 1 ? (goodsPlus ?? []).reduce((sum, { plusAmt }) => sum + (plusAmt ?? 0), 0) : 0;
        return { goodsId, goodsName, goodsCnt, goodsPrice: line.getMemberPrice(levelId) + plus / (goodsCnt || 1) };
      }),
    };
  }
  get memberId() {
    return this.order?.orderMember?.memberId ?? null;
  }
  get isPaid() {
    return this.order?.payStatus === 1;
  }

  protected paidFor() {
    return this.wanted.orderNo;
  }
  protected ask() {
    return OrderMealPresenter.askPayState(this.wanted.merchantCode, this.wanted.orderNo);
  }
  protected send(pay: OrderPay) {
    const { merchantCode, orderNo } = this.wanted;
    return OrderMealPresenter.orderPayByOrderNo(merchantCode, orderNo, pay, partsOf(this.payable, this.reduction));
  }

  /** What the result page is opened with, once the order is paid; null: it is not. */
  async pay() {
    if (!this.isPaid && !((await this.isCurrent()) && (await this.collect()) === "paid")) return null;
    const { merchantCode, orderNo } = this.wanted;
    return { merchantCode, orderNo, ...this.facts };
  }

  /** Whether the screen says what is owed: others may have added dishes meanwhile, or taken the payment. */
  private async isCurrent() {
    const { due } = this;
    const { merchantCode, orderNo } = this.wanted;
    const order = await OrderMealPresenter.orderQuery(merchantCode, orderNo).catch(() => null);
    if (!order) return false;
    this.order = order;
    if (this.isPaid) toast("该订单已支付", { centered: true });
    else if (this.due !== due) toast("应收金额有变化，请核对后再收款", { centered: true });
    return !this.isPaid && this.due === due;
  }

  printPreStatement() {
    print(preStatement(this.order!, this.payable, this.reduction));
  }
}
