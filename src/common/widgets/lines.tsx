import { defineComponent } from "vue";
import css from "./lines.module.css";

/** A thin line between parts of a screen. */
export const Line = () => <hr class={css.line} />;

/** Dashes from top to bottom, as where a ticket is torn. */
export const DashedLine = defineComponent((props: { color?: string }) => () => (
  <div class={css.dashed} style={{ color: props.color }} />
));
