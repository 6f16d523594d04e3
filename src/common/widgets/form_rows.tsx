import { defineComponent, type InjectionKey, inject, provide, useId } from "vue";
import type { PictureName } from "#/resource/pictures";
import type { Context } from "./context";
import css from "./form_rows.module.css";
import { Picture } from "./picture";
import { useTyping } from "./typing";

const FIELD: InjectionKey<string> = Symbol("field");

/** The id that a field inside a form row must use, so that the row's label is linked to it. */
export const useFieldId = () => inject(FIELD, undefined);

interface RowProps {
  label?: string;
  /** A small grey line below the label. */
  explanation?: string;
  /** Adds an asterisk to the label. */
  required?: boolean;
  value?: string | null;
  placeholder?: string;
  /** Called with the text at every change. Without it the value can only be read, as in a row that opens a picker. */
  onChange?: (text: string) => void;
  /** Filters the typed text before the field shows it. */
  filter?: (typed: string) => string;
  type?: "text" | "password" | "tel";
  inputmode?: "text" | "numeric" | "decimal";
  maxlength?: number;
  autocomplete?: string;
  /** Text at the right end. */
  suffix?: string;
  /** An arrow at the right end: the row leads somewhere. */
  arrow?: boolean;
  /** Hides the divider below the row. */
  noDivider?: boolean;
  onClick?: () => unknown;
}
/**
 * One row of a form, with the label on the left and the value on the right:
 * `<LinearLayout label="名称" required {...bind(form, "name")} />`.
 * The default slot replaces the input. The "icon" slot is drawn before the label, and "suffix" at the right end.
 */
export const LinearLayout = defineComponent((props: RowProps, { slots }: Context<"icon" | "default" | "suffix">) => {
  const id = useId();
  provide(FIELD, id);
  const typing = useTyping(
    () => props.value ?? "",
    (typed) => props.onChange?.(props.filter?.(typed) ?? typed),
  );
  const middle = () => {
    const { value, placeholder, onChange } = props;
    if (slots.default) return slots.default();
    if (!onChange) return <span class={value ? css.value : css.hint}>{value || placeholder}</span>;
    return (
      <input
        id={id}
        class={css.input}
        placeholder={placeholder}
        type={props.type}
        inputmode={props.inputmode}
        maxlength={props.maxlength}
        autocomplete={props.autocomplete}
        {...typing()}
      />
    );
  };
  return () => {
    const Label = props.onClick ? "span" : "label"; // a button may not contain a <label>
    const { label, required, suffix, arrow, noDivider, onClick } = props;
    const content = (
      <>
        {slots.icon?.()}
        <Label for={onClick ? undefined : id} class={props.explanation ? css.described : css.label}>
          {label}
          {required && <span class={css.required}>*</span>}
          {props.explanation && <span class={css.explanation}>{props.explanation}</span>}
        </Label>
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
export const LinearGroup = defineComponent((_: {}, { slots }: Context) => () => (
  <div class={css.group}>{slots.default?.()}</div>
));

/** A row with a switch, controlled by `value`. */
export const SwitchLayout = defineComponent(
  (props: {
    title?: string;
    icon?: PictureName;
    content?: string;
    required?: boolean;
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
          {props.content && (
            <span class={props.title ? css.explanation : css.label}>
              {props.content}
              {props.required && <span class={css.required}>*</span>}
            </span>
          )}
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
            box.checked = props.value; // controlled: only a new `value` changes it
            props.onChange(wanted);
          }}
        />
      </label>
    ),
);

interface RemarkProps {
  /** 3 by default. */
  rows?: number;
  value: string | null;
  onChange: (text: string) => void;
  placeholder?: string;
  /** 200 by default; Infinity for a text without a limit and without a counter. */
  maxlength?: number;
  /** The field's accessible name. Defaults to the placeholder. */
  label?: string;
}
/** A multi-line remark field with a character counter. */
export const RemarkColumn = defineComponent((props: RemarkProps) => {
  const typing = useTyping(
    () => props.value ?? "",
    (typed) => props.onChange(typed),
  );
  return () => {
    const { value, placeholder = "备注（选填）", maxlength = 200, label = placeholder } = props;
    const limit = Number.isFinite(maxlength) ? maxlength : undefined;
    return (
      <div class={css.remark}>
        <textarea placeholder={placeholder} maxlength={limit} rows={props.rows ?? 3} aria-label={label} {...typing()} />
        <span class={css.count}>{limit && `${value?.length ?? 0}/${limit}`}</span>
      </div>
    );
  };
});
