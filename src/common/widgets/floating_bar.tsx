import { defineComponent } from "vue";
import type { PictureName } from "#/resource/pictures";
import type { Context } from "./context";
import css from "./floating_bar.module.css";
import { Picture } from "./picture";

export interface FloatingItem {
  label: string;
  picture?: PictureName;
  /** For items that are alternatives: whether this is the chosen one. */
  pressed?: boolean;
  /** Shows a dropdown arrow, for items that open a picker. */
  arrow?: boolean;
  onClick: () => unknown;
}

/**
 * A pill of buttons that floats over the bottom of its content. The component fills its parent. A `ListView` or `RefreshView`
 * inside it leaves space at its end (`--floating-room`), so that the last row can be scrolled clear of the buttons.
 */
export const FloatingBar = defineComponent((props: { items: FloatingItem[] }, { slots }: Context) => () => (
  <div class={css.area}>
    {slots.default?.()}
    <div class={css.bar}>
      {props.items.map(({ label, picture, pressed, arrow, onClick }, i) => (
        <button key={i} type="button" class={css.item} aria-pressed={pressed} onClick={onClick}>
          {picture && <Picture name={picture} size={18} />}
          {label}
          {arrow && <Picture name="ic_arrow_tria_bot" size={14} />}
        </button>
      ))}
    </div>
  </div>
));
