import { defineComponent } from "vue";
import type { Context } from "./context";
import { Picture } from "./picture";
import css from "./tick.module.css";

/** A checkbox, or a radio button, with its label in the slot. It is controlled: a tap only reports the change. */
export const Tick = defineComponent(
  (props: { value: boolean; onChange: (value: boolean) => void; radio?: boolean }, { slots }: Context) =>
    () => (
      <button
        type="button"
        class={css.tick}
        {...{ role: props.radio ? "radio" : "checkbox", "aria-checked": props.value }}
        onClick={() => props.onChange(!props.value)}
      >
        <Picture name={props.value ? "ic_bottom_selected" : "ic_bottom_noselected"} size={22} class={css.mark} />
        {slots.default?.()}
      </button>
    ),
);
