import { defineComponent } from "vue";
import type { PictureName } from "#/resource/pictures";
import css from "./buttons.module.css";
import type { Context } from "./context";
import { Picture } from "./picture";

interface Props {
  onClick?: (event: MouseEvent) => unknown;
  disabled?: boolean;
  icon?: PictureName;
  submit?: boolean;
  /** The id of the form that it submits, when it stands outside it. */
  form?: string;
}

const button = (kind: string | undefined, props: Props, { slots }: Context) => (
  <button
    type={props.submit ? "submit" : "button"}
    form={props.form}
    class={kind}
    disabled={props.disabled}
    onClick={props.onClick}
  >
    {props.icon && <Picture name={props.icon} size={18} />}
    {slots.default?.()}
  </button>
);

/** A button without a ground of its own, in the colour of the text around it. */
export const FlatButton = defineComponent((props: Props, context: Context) => () => button(css.flat, props, context));

/** The button that a screen is about: filled with the accent, or with what its class says. */
export const RaisedButton = defineComponent(
  (props: Props, context: Context) => () => button(css.raised, props, context),
);
