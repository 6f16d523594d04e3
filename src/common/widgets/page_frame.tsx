import { defineComponent, type InjectionKey, inject, provide } from "vue";
import { usePage } from "#/router/page";
import type { Context } from "./context";
import css from "./page_frame.module.css";
import { Picture } from "./picture";

interface Props {
  title?: string;
  /** A text beside the back arrow, naming the page that it leads to. */
  backText?: string;
  background?: string;
  /** Light text, for a bar on a strong colour. */
  onColor?: boolean;
}
/** Provided to the pages that stand inside another one, as the tabs of a shell do. */
const FRAMED: InjectionKey<boolean> = Symbol("framed");

/**
 * The frame of almost every screen: a title bar and scrolling content. The arrow acts like the back key (see `self.onLeave`).
 * Slots: "title" and "leading" replace the title text and the arrow, "actions" go at the right end, "bar" replaces the whole bar,
 * and "bottom" is fixed below the content. Without a title or a "bar" slot there is no bar.
 */
export const PageFrame = defineComponent(
  (props: Props, { slots }: Context<"default" | "title" | "leading" | "actions" | "bar" | "bottom">) => {
    const self = usePage();
    const Body = inject(FRAMED, false) ? "div" : "main"; // a screen has one main region
    provide(FRAMED, true);

    const bar = () => (
      <header class={css.bar}>
        <div class={css.leading}>
          {slots.leading?.() ??
            (self.canLeave && (
              <button
                type="button"
                class={[css.back, props.backText && css.named]}
                aria-label={props.backText ?? "返回"}
                data-back=""
                onClick={() => self.leave()}
              >
                <Picture name="ic_arrow_left" size={24} />
                {props.backText}
              </button>
            ))}
        </div>
        {props.title === "" ? <span /> : <h1 class={css.title}>{slots.title?.() ?? props.title}</h1>}
        <div class={css.actions}>{slots.actions?.()}</div>
      </header>
    );

    return () => (
      <div class={[css.page, props.onColor && css.onColor]} style={{ background: props.background }}>
        {slots.bar?.() ?? (props.title !== undefined || slots.title ? bar() : null)}
        <Body class={css.body} tabindex={0}>
          {slots.default?.()}
        </Body>
        {slots.bottom?.()}
      </div>
    );
  },
);
