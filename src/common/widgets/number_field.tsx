import { defineComponent, nextTick, ref, watch } from "vue";
import { tellUnlessScanned, undoesScan } from "#/common/hardware_scanner";
import { refuse } from "#/common/refused_digits";
import { getDoubleByValueStr, getNoRoundNumByValueDouble, withPoint } from "#/utils/num_util";
import { useFieldId } from "./form_rows";
import form from "./form_rows.module.css";
import css from "./number_field.module.css";
import { Picture } from "./picture";
import { useTyping } from "./typing";

const read = (text: string) => (/\d/.test(text) ? getDoubleByValueStr(text) + 0 : null); // "-0" is 0
const write = (value: number | null) => (value === null ? "" : String(value));

/** Whether `typed` is what remains of a text after a part of it has been deleted. */
function isRestOf(text: string, typed: string) {
  let kept = 0;
  while (kept < typed.length && typed[kept] === text[kept]) kept++;
  return typed.length < text.length && text.endsWith(typed.slice(kept));
}

/**
 * A number input. The text stays as typed ("12." on the way to 12.5), while `onChange` receives a number, or null for an empty
 * field. Invalid input is rejected as a whole, so that a pasted "1e3" never becomes 13, and the user is told why. A whole number takes
 * the point too: without it, the digits that follow would make 35 of 3.5. A scanned barcode is undone.
 */
export const NumberField = defineComponent(
  (
    props: {
      value: number | null;
      onChange: (value: number | null) => void;
      /** The number of decimals allowed. With 0, the default, the keypad has no decimal point. */
      decimals?: number;
      /** Digits before the point. */
      digits?: number;
      /** Characters, with the point. */
      maxlength?: number;
      /** Larger input is clamped to this value. */
      max?: number;
      /** Called when the input is clamped to `max`, so that the parent can say why. */
      onLimit?: () => unknown;
      /** Allows negative numbers. Numeric keypads have no minus, so a "±" key is shown beside the field. */
      signed?: boolean;
      /** A lone "." leaves the number as it is, and does not count as an empty field. In whole numbers it always does. */
      ignoresPoint?: boolean;
      placeholder?: string;
      disabled?: boolean;
    },
    { attrs },
  ) => {
    const text = ref(write(props.value));
    const id = useFieldId();
    // The parent may adjust the value (an empty field to 0, say). That is shown on blur, not while the user is typing.
    let isTyping = false;
    watch(
      () => props.value,
      (value) => {
        if (!isTyping && value !== read(text.value)) text.value = write(value);
      },
    );

    const room = () => {
      const { digits = 8, decimals = 0, maxlength = Number.POSITIVE_INFINITY } = props;
      return { digits, decimals, maxlength };
    };
    const accepts = (typed: string) => {
      const { digits, decimals, maxlength } = room();
      const form = new RegExp(`^${props.signed ? "-?" : ""}\\d{0,${digits}}(\\.\\d{0,${decimals}})?$`);
      return form.test(typed) && typed.length <= maxlength;
    };
    /**
     * A stored number can have more digits than can be typed here. It can still be shortened, and loses its decimals with their point:
     * 18.5 does not turn into 185.
     */
    const shortened = (typed: string) => {
      const { value: before } = text;
      if (accepts(before) || !isRestOf(before, typed)) return null;
      const [whole = ""] = before.split(".");
      return typed === before.replace(".", "") ? whole : typed;
    };
    const take = (input: string) => {
      // A pasted amount may be "¥ 12.5".
      const given = withPoint(input).replace(/^[¥\s]+(?=\d)|(\d)\s+$/g, "$1");
      const typed = shortened(given) ?? (accepts(given) ? given : null);
      if (typed === null) {
        if (given !== text.value) refuse(given, room());
        return;
      }
      isUntouched = false;
      const value = read(typed);
      const { max } = props;
      const tooLarge = max !== undefined && value !== null && value > max;
      text.value = tooLarge ? write(max) : typed;
      if (tooLarge && props.onLimit) tellUnlessScanned(props.onLimit);
      if (typed === "." && (props.ignoresPoint || !props.decimals)) return;
      isTyping = true;
      props.onChange(tooLarge ? max : value);
      void nextTick(() => {
        isTyping = false;
      });
    };
    const typing = useTyping(() => text.value, take);
    const isNegative = () => text.value.startsWith("-");
    const flipSign = () => take(isNegative() ? text.value.slice(1) : `-${text.value}`);
    // Select the digits on focus, so that typing replaces the number but keeps its sign. The first tap selects them again: it may come
    // when the page has focused the field already, and would only place the cursor.
    let isUntouched = false;
    const selectDigits = (event: Event) => {
      const field = event.target as HTMLInputElement;
      field.setSelectionRange(isNegative() ? 1 : 0, field.value.length);
    };
    const focus = (event: Event) => {
      isUntouched = true;
      selectDigits(event);
    };
    const tap = (event: Event) => {
      if (isUntouched) selectDigits(event);
      isUntouched = false;
    };
    const tidy = () => {
      isTyping = false; // blur may follow an input before the new value has arrived
      if (text.value !== "-") text.value = write(props.value);
    };
    // After a scan, restore the number rather than retype its text: a stored number may have more digits than can be typed.
    const scans = undoesScan(() => {
      const { value } = props;
      return () => {
        text.value = write(value);
        if (props.value !== value) props.onChange(value);
      };
    });

    const field = () => (
      <input
        id={id}
        class={form.input}
        inputmode={props.decimals ? "decimal" : "numeric"}
        placeholder={props.placeholder}
        disabled={props.disabled}
        autocomplete="off"
        onFocus={focus}
        onClick={tap}
        onBlur={tidy}
        {...typing()}
        {...scans}
        {...attrs}
      />
    );
    const signKey = () => (
      <button
        type="button"
        class={css.sign}
        aria-label="正负号"
        aria-pressed={isNegative()}
        disabled={props.disabled}
        onMousedown={(event) => event.preventDefault()} // the field keeps the focus, and the keypad stays open
        onClick={flipSign}
      >
        <span>±</span>
      </button>
    );
    return () => (props.signed ? [field(), signKey()] : field());
  },
  { inheritAttrs: false },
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
 * A stepper: a count that can be typed or changed with − and +. `onChange` always receives a count within the limits; an empty
 * field counts as the minimum.
 */
export const CountField = defineComponent(
  (props: {
    value: number;
    /** `typed` is true for keyboard input, where more digits may follow, and false for − and +. An `emptied` field has no number. */
    onChange: (value: number, typed: boolean, emptied: boolean) => void;
    min?: number;
    max?: number;
    /** Called when + or typing would exceed `max`, so that the parent can say why. */
    onLimit?: () => unknown;
    /** The step of − and +. Defaults to 1. */
    step?: number;
    /** Returns the new count after + (1) or − (-1), for steps that are not fixed. */
    moved?: (direction: 1 | -1) => number;
    decimals?: number;
    digits?: number;
    /** The field's accessible name, for use outside a labelled row. */
    label?: string;
    disabled?: boolean;
  }) => {
    const inBounds = (value: number) =>
      Math.min(Math.max(value, props.min ?? 0), props.max ?? Number.POSITIVE_INFINITY);
    const change = (value: number | null, typed = true) => props.onChange(inBounds(value ?? 0), typed, value === null);
    const move = (direction: 1 | -1) => {
      const { value, step = 1, decimals = 0, moved } = props;
      change(moved ? moved(direction) : getNoRoundNumByValueDouble(value + direction * step, decimals), false);
    };
    return () => {
      const { value, min = 0, max, onLimit, decimals, digits, label, disabled } = props;
      const full = max !== undefined && value >= max;
      return (
        <span class={css.count}>
          <button type="button" aria-label="减少" disabled={disabled || value <= min} onClick={() => move(-1)}>
            <Picture name="ic_minus" size={16} />
          </button>
          <NumberField
            aria-label={label}
            {...{ value, max, onLimit, decimals, digits, disabled }}
            onChange={(typed: number | null) => change(typed)}
          />
          <button
            type="button"
            aria-label="增加"
            disabled={disabled || (full && !onLimit)}
            onClick={() => (full ? onLimit?.() : move(1))}
          >
            <Picture name="ic_plus" size={16} />
          </button>
        </span>
      );
    };
  },
);
