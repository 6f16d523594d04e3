import { defineComponent } from "vue";
import { ListView } from "#/common/widgets/list_view";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { cateringStoreOrOwn } from "#/services/store_scope";
import { openOrder } from "./open_order";
import type { OrderAction } from "./order_actions";
import { OrderCard } from "./order_card";
import type { CardText } from "./order_card_text";
import css from "./order_list.module.css";
import type { OrderList } from "./order_lists";

/** A list of orders as cards. After a change to one of them, the list is reloaded. */
export const OrderCards = defineComponent(
  (props: {
    orders: OrderList;
    text: (order: RestaurantOrder) => CardText;
    actions: (order: RestaurantOrder) => OrderAction[];
  }) => {
    const { orders, text, actions } = props;
    const reload = () => orders.list.reload();
    const merchantCode = cateringStoreOrOwn(orders.store);
    const open = async (order: RestaurantOrder) => {
      if (await openOrder(order, merchantCode)) await reload();
    };
    const card = (order: RestaurantOrder) => (
      <OrderCard
        key={order.orderNo ?? ""}
        order={order}
        text={text}
        actions={actions}
        merchantCode={merchantCode}
        onOpen={open}
        onChanged={reload}
      />
    );
    return () => <ListView class={css.list} list={orders.list} empty="暂无订单" row={card} />;
  },
);
