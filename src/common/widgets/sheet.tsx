import { defineComponent } from "vue";
import type { Opening } from "#/overlay/stack";
import { openWithSetup, type Setup, usePage } from "#/router/page";
import { BottomBar } from "./bottom_bar";
import { CloseButton } from "./close_button";
import type { Context } from "./context";
import css from "./sheet.module.css";

/**
 * Opens a sheet from the bottom edge. `setup` is written like a page's and draws a `SheetFrame`. Resolves to the value given to
 * `sheet.close(result)`, or to undefined when the user closed it.
 */
export const showSheet = <Result = void>(setup: Setup<Result>, options?: Pick<Opening, "tapOutside">) =>
  openWithSetup({ look: "sheet", ...options }, setup).result;

interface Props {
  title: string;
  /** A small grey line below the title. */
  subTitle?: string;
  /** Almost as high as the screen, for content that loads or grows. Otherwise the sheet is as high as its content. */
  tall?: boolean;
  /** Side margins for content that has none of its own. */
  padded?: boolean;
  /** Makes the sheet a form: called for a `submit` button and for Enter in a field. */
  onSubmit?: () => unknown;
}

/**
 * The frame of every sheet: title, close button and scrolling body. Slots: "picture" goes before the title, "action" (删除, 全选)
 * before the close button, and "bottom" holds the bottom bar's buttons, the confirming one last. Use "pad" instead for a
 * `NumberPad`.
 */
export const SheetFrame = defineComponent(
  (props: Props, { slots }: Context<"default" | "picture" | "action" | "bottom" | "pad">) => {
    const self = usePage();
    const submit = (event: Event) => {
      event.preventDefault();
      return props.onSubmit?.();
    };
    return () => {
      const Root = props.onSubmit ? "form" : "div";
      return (
        <Root class={[css.sheet, props.tall && css.tall]} onSubmit={submit}>
          <header class={css.header}>
            {slots.picture && <div class={css.picture}>{slots.picture()}</div>}
            <div class={css.titles}>
              <h2 id={self.titleId} class={css.title}>
                {props.title}
              </h2>
              {props.subTitle && <p class={css.subTitle}>{props.subTitle}</p>}
            </div>
            {slots.action && <div class={css.action}>{slots.action()}</div>}
            <CloseButton />
          </header>
          <div class={[css.body, props.padded && css.padded]}>{slots.default?.()}</div>
          {slots.bottom && <BottomBar>{slots.bottom()}</BottomBar>}
          {slots.pad?.()}
        </Root>
      );
    };
  },
);
