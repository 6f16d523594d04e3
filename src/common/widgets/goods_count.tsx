import { defineComponent } from "vue";
import css from "./goods_count.module.css";

/** The row count shown above a list of goods. */
export const GoodsCount = defineComponent((props: { count: number }) => () => (
  <p class={css.count}>商品数：{props.count}</p>
));
