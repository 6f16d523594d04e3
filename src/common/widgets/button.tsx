import { defineComponent, ref } from "vue";
import type { PictureName } from "#/resource/pictures";
import css from "./button.module.css";
import type { Context } from "./context";
import { Picture } from "./picture";

/**
 * "main" is the screen's primary action (保存, 确定) or the next step of a record (接单), "second" a secondary one, and "danger" deletes or
 * discards (删除).
 */
export type ButtonLook = "main" | "second" | "danger";

interface Props {
  /** "main" by default; a plain button without a look has the colour of the text around it. */
  look?: ButtonLook;
  /** For cards and rows: drawn smaller, with a touch target of the usual size. */
  small?: boolean;
  /** Only text or an icon, without background or border. For title bars, sheet headers and rows. */
  plain?: boolean;
  /** A button with nothing but an icon needs an `aria-label`. */
  icon?: PictureName;
  /** A second, smaller line. */
  tips?: string;
  disabled?: boolean;
  submit?: boolean;
  /** The id of the form to submit, if the button is outside it. */
  form?: string;
  /** If it returns a promise, further taps are ignored until that settles. */
  onClick?: (event: MouseEvent) => unknown;
}

/** The app's only button component. A class may position it (margin, width), but must not change its colour, height or shape. */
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
        data-waits=""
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
