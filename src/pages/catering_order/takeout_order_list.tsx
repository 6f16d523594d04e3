import { defineComponent } from "vue";
import { ListView } from "../../common/widgets/list_view";
import { RadioGroup } from "../../common/widgets/radio_group";
import type { RestaurantOrder } from "../../model/order/restaurant_order";
import { openOrder } from "./open_order";
import { takeawayActions } from "./order_actions";
import { OrderCard } from "./order_card";
import type { CardText } from "./order_card_text";
import css from "./order_list.module.css";
import { codeOf, TAKEOUT_TABS, type TakeoutOrders } from "./order_lists";

const actions = (order: RestaurantOrder) => takeawayActions(order, { onList: true });

/** The takeaway orders, by their state. */
export const TakeoutOrderList = defineComponent(
  (props: { orders: TakeoutOrders; text: (order: RestaurantOrder) => CardText }) => {
    const { orders } = props;
    const refresh = () => orders.list.reload();
    const open = async (order: RestaurantOrder) => {
      if (await openOrder(order, codeOf(orders.store))) await refresh();
    };
    return () => (
      <div class={css.view}>
        <div class={css.tabs}>
          <RadioGroup items={TAKEOUT_TABS} selected={orders.tab} onChange={(tab) => orders.showTab(tab)} />
        </div>
        <ListView
          class={css.list}
          list={orders.list}
          empty="暂无订单"
          row={(order: RestaurantOrder) => (
            <OrderCard
              key={order.orderNo ?? ""}
              order={order}
              text={props.text}
              actions={actions}
              onOpen={open}
              onChanged={refresh}
            />
          )}
        />
      </div>
    );
  },
);
