import { defineComponent, type FunctionalComponent } from "vue";
import type { PictureName } from "../../resource/pictures";
import type { Context } from "./context";
import css from "./form_rows.module.css";
import { Picture } from "./picture";

interface RowProps {
  label?: string;
  /** Behind the label in green: " *" for what must be filled in. */
  tips?: string;
  /** Lines up the inputs of a form. */
  labelWidth?: number;
  value?: string;
  placeholder?: string;
  /** Called with the text at every change. Without it the value can only be read, as in a row that opens a picker. */
  onInput?: (text: string) => void;
  type?: "text" | "password" | "tel";
  inputmode?: "text" | "numeric" | "decimal";
  maxlength?: number;
  /** Text at the right end. */
  suffix?: string;
  /** An arrow at the right end: the row leads somewhere. */
  arrow?: boolean;
  /** Without the line below. */
  noDivider?: boolean;
  onClick?: () => unknown;
}
/**
 * One row of a form: label, input and what stands at the right end. The caller's own view can take the input's place, and more can
 * stand before the label (icon) and behind the suffix text (suffix).
 */
export const LinearLayout = defineComponent((props: RowProps, { slots }: Context<"icon" | "default" | "suffix">) => {
  const middle = () => {
    const { value, placeholder, onInput } = props;
    if (slots.default) return slots.default();
    if (!onInput) return <span class={value ? css.value : css.hint}>{value || placeholder}</span>;
    return (
      <input
        class={css.input}
        value={value}
        placeholder={placeholder}
        type={props.type}
        inputmode={props.inputmode}
        maxlength={props.maxlength}
        aria-label={props.label}
        onInput={(event) => onInput((event.target as HTMLInputElement).value)}
      />
    );
  };
  return () => {
    const { label, tips, labelWidth, suffix, arrow, noDivider, onClick } = props;
    const content = (
      <>
        {slots.icon?.()}
        <span class={css.label} style={{ width: labelWidth && `${labelWidth}px` }}>
          {label}
          {tips && <span class={css.tips}>{tips}</span>}
        </span>
        <span class={css.middle}>{middle()}</span>
        {suffix && <span>{suffix}</span>}
        {slots.suffix?.()}
        {arrow && <Picture name="ic_mini_arrow_right" size={16} class={css.arrow} />}
      </>
    );
    const look = [css.row, !noDivider && css.divided];
    return onClick ? (
      <button type="button" class={look} onClick={onClick}>
        {content}
      </button>
    ) : (
      <div class={look}>{content}</div>
    );
  };
});

/** Rows on one card. */
export const LinearGroup: FunctionalComponent = (_, { slots }) => <div class={css.group}>{slots.default?.()}</div>;

/** A row with a switch, which shows what its owner holds. */
export const SwitchLayout = defineComponent(
  (props: {
    title?: string;
    icon?: PictureName;
    content?: string;
    value: boolean;
    onChange: (value: boolean) => void;
  }) =>
    () => (
      <label class={[css.row, css.divided, css.switchRow]}>
        <span class={css.explained}>
          {props.title && (
            <span class={css.switchTitle}>
              {props.title}
              {props.icon && <Picture name={props.icon} size={16} class={css.arrow} />}
            </span>
          )}
          {props.content && <span class={props.title ? css.explanation : css.label}>{props.content}</span>}
        </span>
        <input
          type="checkbox"
          role="switch"
          class={css.switch}
          checked={props.value}
          aria-checked={props.value}
          onChange={(event) => {
            const box = event.target as HTMLInputElement;
            const wanted = box.checked;
            box.checked = props.value; // the owner decides
            props.onChange(wanted);
          }}
        />
      </label>
    ),
);
