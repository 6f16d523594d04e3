import { defineComponent } from "vue";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import type { OrderGoods } from "#/model/catering_order/restaurant_order";
import { SpecType } from "#/model/dish/dish_goods_resp";
import type { OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import { DishText } from "#/pages/order_meal/dish_text";
import { lineAmounts } from "#/services/order_meal/checkout";
import css from "./order_line.module.css";

/** What was chosen of an ordered dish: its specification, attributes and add-ons, or the dishes of a combo. */
export function choicesOf({ goodsSpecType, goodsSpec, goodsAttr, goodsPlus, goodsMeal }: OrderGoods): string {
  const names =
    goodsSpecType === SpecType.combo
      ? (goodsMeal ?? []).map(({ mealGoodsList }) => mealGoodsList?.[0]?.goodsName)
      : [
          goodsSpec?.[0]?.value,
          ...(goodsAttr ?? []).map(({ value }) => value),
          ...(goodsPlus ?? []).map(({ plusName }) => plusName),
        ];
  return names.filter(Boolean).join("/");
}

/** The chosen attributes with their names: 辣度:中辣. */
const attributesOf = (attributes: { name: string | null; value: string | null }[] | null) =>
  (attributes ?? []).map(({ name, value }) => `${name ?? ""}:${value ?? ""}`).join(",");

/** A line as it is shown; `listed`: what it costs without a member's price. */
interface Shown {
  image: string | null;
  name: string | null;
  isPacked: boolean;
  chosen: string;
  attributes: string;
  remark: string | null;
  count: number | null;
  amount: number;
  listed: number;
}

/** A line of an order that was placed. */
export function shownOrdered(line: OrderGoods, levelId: Id): Shown {
  const { total, receipt } = lineAmounts(line, levelId);
  return {
    image: line.goodsImg,
    name: line.goodsName,
    isPacked: line.goodsPackStatus === 1,
    chosen: choicesOf(line),
    attributes: attributesOf(line.goodsAttr),
    remark: line.goodsRemark,
    count: line.goodsCnt,
    amount: receipt,
    listed: total,
  };
}

/** A line of the cart. */
export const shownInCart = (line: OrderMenuGoods): Shown => ({
  image: line.goodsImg,
  name: line.goodsName,
  isPacked: line.goodsPackStatus === 1,
  chosen: line.chosen,
  attributes: attributesOf(line.goodsAttr),
  remark: line.goodsRemark,
  count: line.goodsCnt,
  amount: line.goodsAmount,
  listed: line.goodsAmount,
});

/** A dish of an order, on the order's page and, `withAttributes`, at the checkout. */
export const OrderLine = defineComponent((props: { line: Shown; withAttributes?: boolean }) => () => {
  const { image, name, isPacked, chosen, remark, count, amount, listed } = props.line;
  const attributes = props.withAttributes ? props.line.attributes : null;
  return (
    <li class={css.line} data-testid="line">
      <NetImage src={image} size={60} />
      <div class={css.text}>
        <DishText {...{ name, isPacked, chosen, attributes, remark }} />
      </div>
      <span class={css.count}>x {Math.trunc(count ?? 0)}</span>
      <span class={css.amount}>
        <Money value={amount} format="plain" />
        {listed !== amount && <Money struck value={listed} format="plain" />}
      </span>
    </li>
  );
});

/** What a table costs beside its dishes. */
export const FeeLine = defineComponent((props: { name: string; amount: number | null | undefined }) => () => {
  const { name, amount } = props;
  if (!amount || amount <= 0) return null;
  return (
    <li class={css.line}>
      <NetImage src={null} size={60} />
      <div class={css.text}>
        <DishText name={name} />
      </div>
      <Money class={css.amount} value={amount} format="real" />
    </li>
  );
});
