import { defineComponent } from "vue";
import css from "./lines.module.css";

/** A thin line between parts of a screen, `inset` from both sides. */
export const Line = defineComponent((props: { inset?: number; height?: number; color?: string }) => () => (
  <hr
    class={css.line}
    style={{ margin: `0 ${props.inset ?? 0}px`, height: `${props.height ?? 1}px`, background: props.color }}
  />
));

/** Dashes across the whole width or, with `vertical`, the whole height. */
export const DashedLine = defineComponent((props: { vertical?: boolean; color?: string }) => () => (
  <div class={props.vertical ? css.dashedDown : css.dashed} style={{ color: props.color }} />
));
