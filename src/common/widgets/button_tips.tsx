import { defineComponent } from "vue";
import css from "./button_tips.module.css";

/** An action of a page: filled, or outlined where it is not the one that the page is about. `tips` is a second, smaller line. */
export const ButtonTips = defineComponent(
  (props: { title?: string; tips?: string; onClick?: () => unknown; disabled?: boolean; outlined?: boolean }) => () => (
    <button
      type="button"
      class={[css.button, props.outlined ? css.outlined : css.filled]}
      disabled={props.disabled}
      onClick={props.onClick}
    >
      {props.title && <span>{props.title}</span>}
      {props.tips && <span class={css.tips}>{props.tips}</span>}
    </button>
  ),
);
