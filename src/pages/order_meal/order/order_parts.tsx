/*
 * Renders two display pieces of an order: a line with the total and number of dishes, and a card
 * that lists the placed dishes followed by three table fees. Both take their data from props and
 * keep no state of their own.
 */
import { defineComponent } from "vue";
import { Card } from "#/common/widgets/card";
import { Money } from "#/common/widgets/money";
import type { OrderGoods, RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { FeeLine, OrderLine, shownOrdered } from "./order_line";
import css from "./order_parts.module.css";

/** The dishes' price and number, above them. */
export const Summary = defineComponent(
  (props: { amount: number | null | undefined; count: number | null | undefined }) => () => (
    <p class={css.summary} data-testid="summary">
      菜品合计
      <Money class={css.sum} value={props.amount} format="plain" absent="" />
      <span class={css.count}>（共{props.count == null ? "" : Math.trunc(props.count)}份菜品）</span>
    </p>
  ),
);

interface Ordered {
  order: RestaurantOrder;
  title?: string;
  withAttributes?: boolean;
}
/** The dishes of a placed order at its member's prices, and its table's fees. */
export const OrderedDishes = defineComponent((props: Ordered) => () => {
  // Read inside the render function, because destructuring in the outer function would freeze the
  // props at their first values.
  const { withAttributes } = props;
  const { orderGoods, orderMember, orderTable } = props.order;
  // Null for an order without a member as well as for a member without a level; shownOrdered gets
  // the same null in both cases.
  const levelId = orderMember?.memberLevelId ?? null;
  return (
    <Card rows title={props.title}>
      <ul>
        {orderGoods.map((line: OrderGoods, i) => (
          <OrderLine
            key={String(line.orderGoodsId ?? i)}
            line={shownOrdered(line, levelId)}
            withAttributes={withAttributes}
          />
        ))}
        <FeeLine name="餐台费" amount={orderTable?.tableFee} />
        <FeeLine name="打包费" amount={orderTable?.packAmt} />
        <FeeLine name="餐具费" amount={orderTable?.tablewareAmt} />
      </ul>
    </Card>
  );
});
