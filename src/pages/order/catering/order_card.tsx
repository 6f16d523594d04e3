import { defineComponent } from "vue";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { Money } from "#/common/widgets/money";
import { Tag, type Tone } from "#/common/widgets/tag";
import textCss from "#/common/widgets/text.module.css";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { getOrderStatus, OrderStatus } from "#/services/order/order_provider";
import { guarded } from "#/utils/guarded";
import { type OrderAction, perform } from "./order_actions";
import css from "./order_card.module.css";
import type { CardText } from "./order_card_text";
import { refundTag } from "./refund_amount";

/** In every other state someone still has to act. */
const TONES = new Map<number | null, Tone>([
  [OrderStatus.done, "done"],
  [OrderStatus.delivered, "done"],
  [OrderStatus.closed, "closed"],
  [OrderStatus.cancelled, "closed"],
]);

/** An order in a list, with the actions that its state allows. A tap beside them opens it. */
export const OrderCard = defineComponent(
  (props: {
    order: RestaurantOrder;
    text: (order: RestaurantOrder) => CardText;
    actions: (order: RestaurantOrder) => OrderAction[];
    /** The store on the page. */
    merchantCode: string | null;
    onOpen: (order: RestaurantOrder) => unknown;
    /** The order has changed, or may have: what is on screen is out of date. */
    onChanged: () => unknown;
  }) => {
    const act = guarded(async (action: OrderAction) => {
      if (await perform(action, props.order, props.merchantCode)) await props.onChanged();
    });
    return () => {
      const { order } = props;
      const { title, tags, goods, amount, before, times, number } = props.text(order);
      return (
        <Card onClick={() => props.onOpen(order)}>
          <header class={css.head}>
            <h2 class={css.title}>{title}</h2>
            {tags.map((tag) => (
              <Tag key={tag} text={tag} />
            ))}
            <Tag
              class={css.status}
              text={getOrderStatus(order.orderStatus)}
              tone={TONES.get(order.orderStatus) ?? "pending"}
            />
          </header>
          <div class={css.row}>
            <span>共{goods}份菜品</span>
            <span class={css.amounts}>
              <Tag text={refundTag(order)} />
              {before != null && <Money struck value={before} />}
              <Money class={css.amount} value={amount} />
            </span>
          </div>
          <div class={[css.row, textCss.quiet]}>
            {times.map((time) => (
              <span key={time}>{time}</span>
            ))}
          </div>
          <footer class={[css.row, textCss.quiet, css.foot]}>
            <span class={css.number}>{number}</span>
            <span class={css.actions} onClick={(event) => event.stopPropagation()}>
              {props.actions(order).map((action) => (
                <Button key={action.label} small look={action.look} onClick={() => act(action)}>
                  {action.label}
                </Button>
              ))}
            </span>
          </footer>
        </Card>
      );
    };
  },
);
