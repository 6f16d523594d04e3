import { defineComponent } from "vue";
import { usePage } from "#/router/page";
import type { Context } from "./context";
import css from "./page_frame.module.css";
import { Picture } from "./picture";

interface Props {
  title?: string;
  /** Where the arrow leads, beside it. */
  backText?: string;
  background?: string;
  /** Light text, for a bar on a strong colour. */
  onColor?: boolean;
}
/**
 * The frame of almost every screen: a bar and the scrolling content. Its arrow does what the back key does (`self.onLeave`).
 * In the bar, "title" and "leading" take the place of the title's text and of the arrow, "actions" stand at its right end, and "bar"
 * replaces it whole; a page with none of them and no title has no bar. "bottom" stays below the content.
 */
export const PageFrame = defineComponent(
  (props: Props, { slots }: Context<"default" | "title" | "leading" | "actions" | "bar" | "bottom">) => {
    const self = usePage();

    const bar = () => (
      <header class={css.bar}>
        <div class={css.leading}>
          {slots.leading?.() ??
            (self.canLeave && (
              <button
                type="button"
                class={[css.back, props.backText && css.named]}
                aria-label={props.backText ?? "返回"}
                onClick={() => self.leave()}
              >
                <Picture name="ic_arrow_left" size={24} />
                {props.backText}
              </button>
            ))}
        </div>
        <h1 class={css.title}>{slots.title?.() ?? props.title}</h1>
        <div class={css.actions}>{slots.actions?.()}</div>
      </header>
    );

    return () => (
      <div class={[css.page, props.onColor && css.onColor]} style={{ background: props.background }}>
        {slots.bar?.() ?? (props.title !== undefined || slots.title ? bar() : null)}
        <main class={css.body} tabindex={0}>
          {slots.default?.()}
        </main>
        {slots.bottom?.()}
      </div>
    );
  },
);
