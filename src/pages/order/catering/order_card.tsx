import { defineComponent } from "vue";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { getOrderStatus } from "#/services/order/order_provider";
import { guarded } from "#/utils/guarded";
import type { OrderAction } from "./order_actions";
import css from "./order_card.module.css";
import type { CardText } from "./order_card_text";

/** States in which someone has to do something, and those that ended without a sale. */
const OPEN = [0, 4, 5, 6, 7];
const GIVEN_UP = [1, 3];
export const statusLook = (status: number | null) =>
  OPEN.includes(status ?? -1) ? css.open : GIVEN_UP.includes(status ?? -1) ? css.givenUp : css.done;

/** An order in a list: what it is, and the actions that its state allows. A tap beside them opens it. */
export const OrderCard = defineComponent(
  (props: {
    order: RestaurantOrder;
    text: (order: RestaurantOrder) => CardText;
    actions: (order: RestaurantOrder) => OrderAction[];
    onOpen: (order: RestaurantOrder) => unknown;
    /** An action may have gone through: what is on screen is out of date. */
    onChanged: () => unknown;
  }) => {
    const act = guarded(async (action: OrderAction) => {
      let changed = true; // as long as nobody knows: the answer can be lost
      try {
        changed = await action.send(props.order);
      } finally {
        if (changed) await props.onChanged();
      }
    });
    return () => {
      const { order } = props;
      const { title, tags, goods, amount, before, times, number } = props.text(order);
      const status = getOrderStatus(order.orderStatus);
      return (
        <article class={css.card} onClick={() => props.onOpen(order)}>
          <header class={css.head}>
            <h3 class={css.title}>{title}</h3>
            {tags.map((tag) => (
              <span key={tag} class={css.tag}>
                {tag}
              </span>
            ))}
            {status && <span class={[css.status, statusLook(order.orderStatus)]}>{status}</span>}
          </header>
          <div class={css.row}>
            <span>共{goods}份菜品</span>
            <span class={css.amounts}>
              {before && <s class={css.before}>{before}</s>}
              <strong class={css.amount}>{amount}</strong>
            </span>
          </div>
          <div class={[css.row, css.quiet]}>
            {times.map((time) => (
              <span key={time}>{time}</span>
            ))}
          </div>
          <footer class={[css.row, css.quiet, css.foot]}>
            <span class={css.number}>{number}</span>
            <span class={css.actions} onClick={(event) => event.stopPropagation()}>
              {props.actions(order).map((action) => (
                <button
                  key={action.label}
                  type="button"
                  class={[css.action, css[action.look ?? "green"]]}
                  onClick={() => act(action)}
                >
                  <span>{action.label}</span>
                </button>
              ))}
            </span>
          </footer>
        </article>
      );
    };
  },
);
