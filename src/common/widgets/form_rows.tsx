import { defineComponent, type FunctionalComponent, type InjectionKey, inject, nextTick, provide, useId } from "vue";
import type { PictureName } from "#/resource/pictures";
import type { Context } from "./context";
import css from "./form_rows.module.css";
import { Picture } from "./picture";

const FIELD: InjectionKey<string> = Symbol("field");

/** The id that lets a row's label name the field inside it, and take a tap for it. */
export const useFieldId = () => inject(FIELD, undefined);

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
  autocomplete?: string;
  /** The value stands at the right. */
  alignEnd?: boolean;
  /** Text at the right end. */
  suffix?: string;
  /** An arrow at the right end: the row leads somewhere. */
  arrow?: boolean;
  /** Without the line below. */
  noDivider?: boolean;
  onClick?: () => unknown;
}
/**
 * One row of a form: label, input and what stands at the right end. A number field or any other view can take the input's place, and
 * more can stand before the label (icon) and behind the suffix text (suffix).
 */
export const LinearLayout = defineComponent((props: RowProps, { slots }: Context<"icon" | "default" | "suffix">) => {
  const id = useId();
  provide(FIELD, id);
  const middle = () => {
    const { value, placeholder, onInput } = props;
    if (slots.default) return slots.default();
    if (!onInput) return <span class={value ? css.value : css.hint}>{value || placeholder}</span>;
    const input = async (event: Event) => {
      const field = event.target as HTMLInputElement;
      onInput(field.value);
      await nextTick();
      // The owner may have taken less than was typed.
      if (props.value !== undefined && field.value !== props.value) field.value = props.value;
    };
    return (
      <input
        id={id}
        class={css.input}
        value={value}
        placeholder={placeholder}
        type={props.type}
        inputmode={props.inputmode}
        maxlength={props.maxlength}
        autocomplete={props.autocomplete}
        onInput={input}
      />
    );
  };
  return () => {
    const Label = props.onClick ? "span" : "label"; // in a button there can be no label
    const { label, tips, labelWidth, alignEnd, suffix, arrow, noDivider, onClick } = props;
    const content = (
      <>
        {slots.icon?.()}
        <Label for={onClick ? undefined : id} class={css.label} style={{ width: labelWidth && `${labelWidth}px` }}>
          {label}
          {tips && <span class={css.tips}>{tips}</span>}
        </Label>
        <span class={[css.middle, alignEnd && css.end]}>{middle()}</span>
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

/** A remark of several lines, with how much of its length is used. */
export const RemarkColumn = defineComponent(
  (props: { value: string; onInput: (text: string) => void; placeholder?: string; maxlength?: number }) => () => {
    const { value, placeholder = "备注（选填）", maxlength = 200 } = props;
    return (
      <div class={css.remark}>
        <textarea
          value={value}
          placeholder={placeholder}
          maxlength={maxlength}
          rows={3}
          aria-label={placeholder}
          onInput={(event) => props.onInput((event.target as HTMLTextAreaElement).value)}
        />
        <span class={css.count}>
          {value.length}/{maxlength}
        </span>
      </div>
    );
  },
);
