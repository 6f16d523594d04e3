import { defineComponent } from "vue";
import css from "./hint.module.css";

/** A small grey line of explanation, on a page or among the rows of a card. With `below`, it belongs to the card above it. */
export const Hint = defineComponent((props: { text: string; below?: boolean }) => () => (
  <p class={[css.hint, props.below && css.below]}>{props.text}</p>
));
