import { ref } from "vue";
import * as Requests from "#/api/network/requests/catering_order";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { bind } from "#/common/form";
import { Loaded } from "#/common/loaded";
import { Button } from "#/common/widgets/button";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { SearchField } from "#/common/widgets/search_field";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { TAKEAWAY } from "#/services/order/order_provider";
import { openOrder } from "./open_order";
import { takeawayActions } from "./order_actions";
import { OrderCard } from "./order_card";
import { foundCard } from "./order_card_text";
import css from "./order_search_page.module.css";

const actions = (order: RestaurantOrder) => (order.orderType === TAKEAWAY ? takeawayActions(order) : []);

/** Finds orders by their number. It closes with true when one of them was changed. */
export const OrderSearchPage = page<StoreParams & { barcode?: string }, true>(
  "OrderSearchPage",
  ({ data, barcode }, self) => {
    const typed = ref(barcode ?? "");
    let searched: string | undefined;
    const found = new Loaded(async () => {
      const reply = await Requests.orderListRestaurant({ order_no: searched });
      return okOrToast(reply, ONLY_200) ? (reply.data?.list ?? []) : null;
    });
    found.set([]);
    let changed: true | undefined;
    self.onLeave(() => self.close(changed));
    const reload = () => {
      changed = true;
      return found.reload();
    };
    const search = () => {
      if (typed.value === searched) return found.reload();
      searched = typed.value;
      return found.load();
    };
    const merchantCode = data?.merchantCode ?? null;
    const open = async (order: RestaurantOrder) => {
      if (await openOrder(order, merchantCode)) await reload();
    };

    const bar = () => (
      <div class={css.bar}>
        <SearchField class={css.field} focused placeholder="输入订单号" onSearch={search} {...bind(typed, "value")} />
        <Button plain look="main" onClick={() => self.leave()}>
          取消
        </Button>
      </div>
    );
    const card = (order: RestaurantOrder) => (
      <OrderCard
        key={order.orderNo ?? ""}
        order={order}
        text={foundCard}
        actions={actions}
        merchantCode={merchantCode}
        onOpen={open}
        onChanged={reload}
      />
    );
    const draw = (orders: RestaurantOrder[]) => (orders.length > 0 ? orders.map(card) : <Nothing text="暂无订单" />);
    return () => (
      <PageFrame v-slots={{ bar }}>
        <LoadedView loaded={found} what="订单" draw={draw} />
      </PageFrame>
    );
  },
);
