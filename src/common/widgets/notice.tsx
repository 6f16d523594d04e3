import { defineComponent } from "vue";
import type { PictureName } from "#/resource/pictures";
import { Button } from "./button";
import type { Context } from "./context";
import css from "./notice.module.css";
import { Picture } from "./picture";

/** A tinted note above a page's content. With `onClose` it has a cross, in the "action" slot a button. */
export const Notice = defineComponent(
  (
    props: { tone: "pending" | "done" | "info" | "danger"; picture?: PictureName; onClose?: () => void },
    { slots }: Context<"default" | "action">,
  ) =>
    () => (
      <aside class={[css.notice, css[props.tone]]}>
        <Picture name={props.picture ?? "ic_notice"} size={18} class={css.picture} />
        <p>{slots.default?.()}</p>
        {slots.action?.()}
        {props.onClose && (
          <Button plain icon="ic_close" aria-label="关闭提示" class={css.close} onClick={props.onClose} />
        )}
      </aside>
    ),
);
