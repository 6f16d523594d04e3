import { defineComponent } from "vue";
import type { Context } from "./context";
import { Picture } from "./picture";
import css from "./sheet_frame.module.css";

/**
 * What stands in a sheet that is almost a page: a bar with its way back, the scrolling content and, below it, what can be done. It is as
 * high as its content, or `tall`.
 */
export const SheetFrame = defineComponent(
  (
    props: { title: string; onBack: () => unknown; tall?: boolean },
    { slots }: Context<"default" | "action" | "bottom">,
  ) =>
    () => (
      <div class={[css.sheet, props.tall && css.tall]}>
        <header class={css.header}>
          <button type="button" class={css.back} aria-label="关闭" onClick={() => props.onBack()}>
            <Picture name="ic_arrow_left" size={24} />
          </button>
          <h2 class={css.title}>{props.title}</h2>
          <div class={css.action}>{slots.action?.()}</div>
        </header>
        <div class={css.body}>{slots.default?.()}</div>
        {slots.bottom?.()}
      </div>
    ),
);
