import { untilEmpty } from "#/common/base/page_readers";
import { PagedList } from "#/common/paged_list";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as TakeoutPresenter from "#/pages/takeout/presenter/takeout_presenter";
import { ALL_CHANNELS, OrderStatus } from "#/services/order/order_provider";
import { cateringStoreOrOwn } from "#/services/store_scope";
import { Observed } from "#/utils/observed";
import { type Choice, cashiersOf, FILTERS, type Filters, NO_FILTERS } from "./filters";

/** "yyyy-MM-dd HH:mm:ss" */
export interface Period {
  startTime: string;
  endTime: string;
}

/** A list of orders, which `ask` loads page by page. */
export abstract class OrderList extends Observed {
  readonly list = new PagedList(
    async (page) => {
      const rows = await this.ask(page);
      return rows && untilEmpty(rows);
    },
    (order: RestaurantOrder) => order.orderNo,
  );
  constructor(
    readonly store: MerchantList | null,
    protected period: Period | null,
  ) {
    super();
  }
  protected abstract ask(page: number): Promise<RestaurantOrder[] | null>;

  showPeriod(period: Period) {
    this.period = period;
    return this.list.load();
  }
}

/** The orders taken in the store. */
export class CashierOrders extends OrderList {
  filters = NO_FILTERS;
  cashiers: Choice[] = [];

  async start() {
    this.cashiers = await cashiersOf(this.store);
  }

  filter(filters: Partial<Filters>) {
    this.filters = { ...this.filters, ...filters };
    return this.list.load();
  }

  /** The bar's filters: each with what it is set to, or with its own name. */
  get menus() {
    return FILTERS.slice(0, 4).map(({ name, short, choices = this.cashiers }) => {
      const chosen = this.filters[name];
      return { name, choices, chosen, title: choices.find(({ obj }) => obj === chosen)?.title ?? short };
    });
  }

  protected ask(page: number) {
    const { startTime, endTime } = this.period ?? { startTime: "", endTime: "" };
    return TakeoutPresenter.getOrderList(
      { merchantCode: cateringStoreOrOwn(this.store), ...this.filters, startTime, endTime },
      page,
    );
  }
}

export const TAKEOUT_TABS = [
  { title: "全部", obj: null },
  { title: "待接单", obj: OrderStatus.toAccept },
  { title: "待取餐/配送", obj: OrderStatus.ready },
  { title: "配送中", obj: OrderStatus.delivering },
  { title: "已完成", obj: OrderStatus.done },
];

/** The takeaway orders. */
export class TakeoutOrders extends OrderList {
  tab = 0;
  constructor(
    store: MerchantList | null,
    private channel = ALL_CHANNELS,
    period: Period | null = null,
  ) {
    super(store, period);
  }

  showTab(tab: number) {
    this.tab = tab;
    return this.list.load();
  }
  showChannel(channel: number) {
    this.channel = channel;
    return this.list.load();
  }

  protected ask(page: number) {
    const orderStatus = TAKEOUT_TABS[this.tab]!.obj;
    return TakeoutPresenter.getTakeoutOrderList(
      { merchantCode: cateringStoreOrOwn(this.store), orderStatus, orderChannel: this.channel, ...this.period },
      page,
    );
  }
}
