import { defineComponent } from "vue";
import type { Opening } from "#/overlay/stack";
import { openWithSetup, type Setup, usePage } from "#/router/page";
import { CloseButton } from "./close_button";
import type { Context } from "./context";
import css from "./dialog.module.css";

type Options = Pick<Opening, "tapOutside" | "backKey">;

/** Opens a dialog that the caller closes, such as a waiting dialog. `setup` is written like a page's and draws a `DialogFrame`. */
export const openDialog = <Result = void>(setup: Setup<Result>, options?: Options) =>
  openWithSetup({ look: "dialog", ...options }, setup);

/** Opens a dialog and resolves to the value given to `dialog.close(result)`, or to undefined when the user closed it. */
export const showDialog = <Result = void>(setup: Setup<Result>, options?: Options) => openDialog(setup, options).result;

interface Props {
  title: string;
  /** As wide as the screen allows, for a grid or a list. */
  wide?: boolean;
  /** Adds a close button, for dialogs in which none of the buttons cancels. */
  closable?: boolean;
  /** Makes the dialog a form: called for a `submit` button and for Enter in a field. */
  onSubmit?: () => unknown;
}

/** The frame of every dialog: title, scrolling body and "buttons", the confirming one last. Without buttons it has a close icon. */
export const DialogFrame = defineComponent((props: Props, { slots }: Context<"default" | "buttons">) => {
  const self = usePage();
  const submit = (event: Event) => {
    event.preventDefault();
    return props.onSubmit?.();
  };
  return () => {
    const Root = props.onSubmit ? "form" : "div";
    return (
      <Root class={[css.dialog, props.wide && css.wide]} onSubmit={submit}>
        <header class={css.header}>
          <h2 id={self.titleId} class={css.title}>
            {props.title}
          </h2>
          {(props.closable || !slots.buttons) && <CloseButton />}
        </header>
        <div class={css.body}>{slots.default?.()}</div>
        {slots.buttons && <footer class={css.buttons}>{slots.buttons()}</footer>}
      </Root>
    );
  };
});
