import { defineComponent } from "vue";
import { RadioGroup } from "#/common/widgets/radio_group";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { takeawayActions } from "#/pages/order/catering/order_actions";
import type { CardText } from "#/pages/order/catering/order_card_text";
import { OrderCards } from "#/pages/order/catering/order_cards";
import css from "#/pages/order/catering/order_list.module.css";
import { TAKEOUT_TABS, type TakeoutOrders } from "#/pages/order/catering/order_lists";

const actions = (order: RestaurantOrder) => takeawayActions(order, { onList: true });

/** The takeaway orders, by their state. */
export const TakeoutOrderList = defineComponent(
  (props: { orders: TakeoutOrders; text: (order: RestaurantOrder) => CardText }) => {
    const { orders } = props;
    return () => (
      <div class={css.view}>
        <div class={css.tabs}>
          <RadioGroup items={TAKEOUT_TABS} selected={orders.tab} onChange={(tab) => orders.showTab(tab)} />
        </div>
        <OrderCards orders={orders} text={props.text} actions={actions} />
      </div>
    );
  },
);
