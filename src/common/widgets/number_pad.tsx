import { defineComponent } from "vue";
import { useNumberKeys } from "#/common/number_keys";
import css from "./number_pad.module.css";
import { Picture } from "./picture";

interface Props {
  value: string;
  /** Called with the text as a key would leave it; the owner ignores a text that it does not accept. */
  onChange: (text: string) => void;
  /** The text of the confirming key. */
  doneText: string;
  onDone: () => unknown;
  /** It has a key for the decimal point. */
  point?: boolean;
  /** It has the point and a "+", for sums. */
  plus?: boolean;
  /** The confirming key is grey, and does nothing. */
  doneDisabled?: boolean;
}

/** The app's own number pad, which a keyboard works too. In a sheet it stands in the frame's "pad". */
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
