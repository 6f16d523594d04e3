import { defineComponent } from "vue";
import { useNumberKeys } from "#/common/number_keys";
import css from "./number_pad.module.css";
import { Picture } from "./picture";

interface Props {
  value: string;
  /** Receives the text that the key press would produce. The parent may ignore it to reject the key. */
  onChange: (text: string) => void;
  /** The text of the confirming key. */
  doneText: string;
  onDone: () => unknown;
  /** Adds a decimal point key. */
  point?: boolean;
  /** Adds both a decimal point and a "+" key, for entering sums. */
  plus?: boolean;
  doneDisabled?: boolean;
}

/** The on-screen number pad, which also responds to a physical keyboard. In a sheet, put it in the "pad" slot of `SheetFrame`. */
export const NumberPad = defineComponent((props: Props) => {
  useNumberKeys(props);
  const key = (label: string) => (
    <button
      key={label}
      type="button"
      class={[css.digit, label === "0" && css.zero]}
      onClick={() => props.onChange(props.value + label)}
    >
      {label}
    </button>
  );
  return () => (
    <div class={[css.pad, props.point && css.withPoint, props.plus && css.withPlus]}>
      {[...(props.plus ? "123456789+0." : props.point ? "1234567890." : "1234567890")].map(key)}
      <button
        type="button"
        class={css.delete}
        aria-label="删除"
        onClick={() => props.onChange(props.value.slice(0, -1))}
      >
        <Picture name="ic_num_del" size={26} />
      </button>
      <button type="button" class={css.done} disabled={props.doneDisabled} onClick={() => props.onDone()}>
        {props.doneText}
      </button>
    </div>
  );
});

/** What has been typed on a `NumberPad`, with a caret, between a sign and a unit. */
export const PadDisplay = defineComponent((props: { value: string; sign?: string; unit?: string }) => () => (
  <output class={css.display}>
    {props.sign}
    <span class={css.text}>{props.value}</span>
    {props.unit}
  </output>
));
