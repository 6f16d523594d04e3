import { defineComponent, nextTick, ref, watch } from "vue";
import { getDoubleByValueStr, getNoRoundNumByValueDouble } from "#/utils/num_util";
import { useFieldId } from "./form_rows";
import form from "./form_rows.module.css";
import css from "./number_field.module.css";
import { Picture } from "./picture";

const read = (text: string) => (/\d/.test(text) ? getDoubleByValueStr(text) : null);
const write = (value: number | null) => (value === null ? "" : String(value));

/**
 * A field for a number without a sign. What is typed stays as it is typed ("12." on the way to 12.5); the owner gets a number, or null
 * when the field is empty. What can't become a number in bounds can't be typed.
 */
export const NumberField = defineComponent(
  (props: {
    value: number | null;
    onChange: (value: number | null) => void;
    /** Digits behind the point. None, for counts, bring the keypad without a point. */
    decimals?: number;
    /** Digits before the point. */
    digits?: number;
    /** A larger number becomes this one. */
    max?: number;
    placeholder?: string;
    disabled?: boolean;
  }) => {
    const text = ref(write(props.value));
    const id = useFieldId();
    // What the owner makes of the text (0 of an emptied field) shows when the field is left, not in the midst of typing.
    let typing = false;
    watch(
      () => props.value,
      (value) => {
        if (!typing && value !== read(text.value)) text.value = write(value);
      },
    );

    const accepts = (typed: string) => {
      const { digits = 8, decimals = 0 } = props;
      return new RegExp(`^\\d{0,${digits}}${decimals ? `(\\.\\d{0,${decimals}})?` : ""}$`).test(typed);
    };
    const input = (event: Event) => {
      const field = event.target as HTMLInputElement;
      // A Chinese keyboard may write "１２。5".
      const typed = field.value
        .normalize("NFKC")
        .replaceAll("。", ".")
        .replace(/[^\d.]/g, "");
      const behindCursor = field.value.length - (field.selectionEnd ?? 0);
      if (accepts(typed)) {
        const value = read(typed);
        const { max } = props;
        const tooLarge = max !== undefined && value !== null && value > max;
        text.value = tooLarge ? write(max) : typed;
        typing = true;
        props.onChange(tooLarge ? max : value);
        void nextTick(() => {
          typing = false;
        });
      }
      if (field.value === text.value) return;
      field.value = text.value;
      const cursor = Math.max(0, text.value.length - behindCursor);
      field.setSelectionRange(cursor, cursor);
    };
    // The first digit replaces the number: nobody has to place the cursor behind a 0.
    const selectAll = (event: FocusEvent) => requestAnimationFrame(() => (event.target as HTMLInputElement).select());
    const tidy = () => {
      text.value = write(props.value);
    };

    return () => (
      <input
        id={id}
        class={form.input}
        value={text.value}
        inputmode={props.decimals ? "decimal" : "numeric"}
        placeholder={props.placeholder}
        disabled={props.disabled}
        autocomplete="off"
        onInput={input}
        onFocus={selectAll}
        onBlur={tidy}
      />
    );
  },
);

interface PriceProps {
  value: number | null;
  onChange: (value: number | null) => void;
  max?: number;
  placeholder?: string;
  disabled?: boolean;
}
/** A field for an amount of money, to the cent. */
export const PriceField = defineComponent((props: PriceProps) => () => <NumberField decimals={2} {...props} />);

/**
 * A count between − and +, which can also be typed. The owner gets a count within its bounds at every moment: an emptied field counts
 * as the smallest.
 */
export const CountField = defineComponent(
  (props: {
    value: number;
    /** `typed`: not with − or +, so that more digits may follow. */
    onChange: (value: number, typed: boolean) => void;
    min?: number;
    max?: number;
    /** What + does at the largest count, where it is to say why it does not go on. */
    onLimit?: () => unknown;
    /** What − and + change it by. */
    step?: number;
    decimals?: number;
    digits?: number;
    /** Names the field where no row does. */
    label?: string;
    disabled?: boolean;
  }) => {
    const inBounds = (value: number) =>
      Math.min(Math.max(value, props.min ?? 0), props.max ?? Number.POSITIVE_INFINITY);
    const change = (value: number | null, typed = true) => props.onChange(inBounds(value ?? 0), typed);
    const move = (by: number) => change(getNoRoundNumByValueDouble(props.value + by, props.decimals ?? 0), false);
    return () => {
      const { value, min = 0, max, onLimit, step = 1, decimals, digits, label, disabled } = props;
      const full = max !== undefined && value >= max;
      return (
        <span class={css.count}>
          <button type="button" aria-label="减少" disabled={disabled || value <= min} onClick={() => move(-step)}>
            <Picture name="ic_minus" size={16} />
          </button>
          <NumberField
            aria-label={label}
            {...{ value, max, decimals, digits, disabled }}
            onChange={(typed: number | null) => change(typed)}
          />
          <button
            type="button"
            aria-label="增加"
            disabled={disabled || (full && !onLimit)}
            onClick={() => (full ? onLimit?.() : move(step))}
          >
            <Picture name="ic_plus" size={16} />
          </button>
        </span>
      );
    };
  },
);
