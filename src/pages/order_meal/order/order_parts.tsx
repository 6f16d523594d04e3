import { defineComponent, type FunctionalComponent } from "vue";
import type { OrderGoods, RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { FeeLine, OrderLine, shownOrdered } from "./order_line";
import css from "./order_parts.module.css";

/** The dishes' price and number, above them. */
export const Summary = defineComponent(
  (props: { amount: number | null | undefined; count: number | null | undefined }) => () => (
    <p class={css.summary} data-testid="summary">
      菜品合计
      <strong class={css.sum}>￥{props.amount}</strong>
      <span class={css.count}>（共{props.count == null ? "" : Math.trunc(props.count)}份菜品）</span>
    </p>
  ),
);

export const Caption: FunctionalComponent = (_, { slots }) => <h2 class={css.caption}>{slots.default?.()}</h2>;
export const Card: FunctionalComponent = (_, { slots }) => <section class={css.card}>{slots.default?.()}</section>;
export const CardList: FunctionalComponent = (_, { slots }) => <ul class={css.card}>{slots.default?.()}</ul>;

/** The dishes of a placed order at its member's prices, and what its table costs. */
export const OrderedDishes = defineComponent((props: { order: RestaurantOrder }) => () => {
  const { orderGoods, orderMember, orderTable } = props.order;
  const levelId = orderMember?.memberLevelId ?? null;
  return (
    <ul class={css.card}>
      {orderGoods.map((line: OrderGoods, i) => (
        <OrderLine key={String(line.orderGoodsId ?? i)} line={shownOrdered(line, levelId)} />
      ))}
      <FeeLine name="餐台费" amount={orderTable?.tableFee} />
      <FeeLine name="打包费" amount={orderTable?.packAmt} />
      <FeeLine name="餐具费" amount={orderTable?.tablewareAmt} />
    </ul>
  );
});

/** A label with its value at the other end. */
export const InfoRow = defineComponent((props: { label: string; value: string | null | undefined }) => () => (
  <p class={css.row}>
    <span class={css.label}>{props.label}</span>
    <span class={css.value}>{props.value}</span>
  </p>
));

/** What was to be shown has not come. */
export const LoadAgain = defineComponent((props: { onClick: () => unknown }) => () => (
  <button type="button" class={css.failed} onClick={props.onClick}>
    加载失败！点击重试！
  </button>
));
