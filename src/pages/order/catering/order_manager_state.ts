import type { MerchantList } from "#/model/merchant_list_resp";
import { CASHIER } from "#/services/order/order_provider";
import { formatDate, formatDateStr, getTodayDate } from "#/utils/date_util";
import { Observed } from "#/utils/observed";
import { CashierOrders, type Period, TakeoutOrders } from "./order_lists";
import { SOURCES, type Source } from "./sources";

/** The order manager's two lists, of which one is on screen, and their filters. */
export class OrderManagerState extends Observed {
  /** CASHIER or TAKEAWAY. */
  kind: number = CASHIER;
  source = SOURCES[0]!;
  cashier: CashierOrders;
  takeout: TakeoutOrders;
  private period: Period = { startTime: `${getTodayDate()} 00:00:00`, endTime: formatDate(new Date()) };
  /** Until one is chosen, the lists show the orders of all days. */
  private chosen: Period | null = null;

  constructor(private readonly store: MerchantList | null) {
    super();
    this.cashier = new CashierOrders(store, null);
    this.takeout = new TakeoutOrders(store);
  }

  get shown() {
    return this.kind === CASHIER ? this.cashier : this.takeout;
  }

  /** Switches to the other list. It is created afresh, with the period and the source that the page shows. */
  showKind(kind: number) {
    if (kind === this.kind) return;
    this.kind = kind;
    if (kind === CASHIER) this.cashier = new CashierOrders(this.store, this.chosen);
    else this.takeout = new TakeoutOrders(this.store, this.source.channel, this.chosen);
  }

  showSource(source: Source) {
    this.source = source;
    return this.takeout.showChannel(source.channel);
  }

  showPeriod(period: Period) {
    this.period = period;
    this.chosen = period;
    return this.shown.showPeriod(period);
  }

  get periodText() {
    const { startTime, endTime } = this.period;
    return [startTime, endTime].map((time) => formatDateStr(time, "MM-dd HH:mm:ss")).join(" ~ ");
  }
}
