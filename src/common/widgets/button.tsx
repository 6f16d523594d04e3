import { defineComponent, ref } from "vue";
import type { PictureName } from "#/resource/pictures";
import css from "./button.module.css";
import type { Context } from "./context";
import { Picture } from "./picture";

/**
 * "main" is what the screen is about (保存, 确定), "second" stands beside it, "danger" deletes or discards (删除), and "next" is the
 * step that an order waits for.
 */
export type ButtonLook = "main" | "second" | "danger" | "next";

interface Props {
  /** "main" by default; a plain button without a look has the colour of the text around it. */
  look?: ButtonLook;
  /** For cards and rows: drawn smaller, with the same area for the finger. */
  small?: boolean;
  /** Text or icon alone, without ground or border: for title bars, heads of sheets and rows. */
  plain?: boolean;
  /** A button with nothing but an icon needs an `aria-label`. */
  icon?: PictureName;
  /** A second, smaller line. */
  tips?: string;
  disabled?: boolean;
  submit?: boolean;
  /** The id of the form that it submits, when it stands outside it. */
  form?: string;
  /** If it returns a promise, further taps are ignored until that settles. */
  onClick?: (event: MouseEvent) => unknown;
}

/** The app's one button. A class may place it (margin, width); colour, height and shape are its own. */
export const Button = defineComponent((props: Props, { slots }: Context) => {
  const isBusy = ref(false);
  const press = async (event: MouseEvent) => {
    if (isBusy.value) return event.preventDefault();
    const work = props.onClick?.(event);
    if (!(work instanceof Promise)) return;
    isBusy.value = true;
    try {
      await work;
    } finally {
      isBusy.value = false;
    }
  };

  return () => {
    const { plain, small, icon, tips } = props;
    const look = props.look ?? (plain ? undefined : "main");
    const isIconOnly = icon && !slots.default;
    return (
      <button
        type={props.submit ? "submit" : "button"}
        form={props.form}
        class={[
          css.button,
          plain ? css.plain : css.solid,
          look && css[look],
          small && css.small,
          isIconOnly && css.iconOnly,
        ]}
        data-plain={plain || undefined}
        disabled={props.disabled}
        aria-busy={isBusy.value || undefined}
        onClick={press}
      >
        {icon && <Picture name={icon} size={(small ? 16 : 18) + (isIconOnly ? 4 : 0)} />}
        {tips ? (
          <span>
            {slots.default?.()}
            <span class={css.tips}>{tips}</span>
          </span>
        ) : (
          slots.default?.()
        )}
      </button>
    );
  };
});
