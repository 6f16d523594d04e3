import { defineComponent } from "vue";
import type { PictureName } from "#/resource/pictures";
import type { Context } from "./context";
import css from "./nothing.module.css";
import { Picture } from "./picture";

/** The empty state of a list or page. Its slot holds a button, such as 立即添加. */
export const Nothing = defineComponent((props: { text: string; picture?: PictureName }, { slots }: Context) => () => (
  <div class={css.nothing}>
    <Picture name={props.picture ?? "ic_empty"} size={56} />
    <p>{props.text}</p>
    {slots.default?.()}
  </div>
));
