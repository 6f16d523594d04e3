import { defineComponent } from "vue";
import { LinearLayout } from "#/common/widgets/form_rows";
import { showTimePicker } from "#/common/widgets/time_picker";
import css from "./hours.module.css";
import { WEEKDAYS } from "./weekdays";

/** Seven chips, Monday first. The value holds 1 (Monday) to 7 (Sunday), in the order in which they were chosen. */
export const WeekdayChips = defineComponent((props: { value: number[]; onChange: (days: number[]) => void }) => {
  const toggle = (day: number) =>
    props.onChange(props.value.includes(day) ? props.value.filter((other) => other !== day) : [...props.value, day]);
  return () => (
    <div class={css.week}>
      {WEEKDAYS.map((label, i) => (
        <button key={label} type="button" aria-pressed={props.value.includes(i + 1)} onClick={() => toggle(i + 1)}>
          <span>{label}</span>
        </button>
      ))}
    </div>
  );
});

interface TimeRowProps {
  label: string;
  value: string;
  /** Receives the time as "HH:mm". */
  onChange: (time: string) => void;
  minuteStep?: number;
  /** The time that the picker opens at. Defaults to `value`. */
  opensAt?: string;
}

/** A form row with a time of day, which a tap changes. */
export const TimeRow = defineComponent((props: TimeRowProps) => {
  const pick = async () => {
    const time = await showTimePicker(props.opensAt ?? props.value, { minuteStep: props.minuteStep });
    if (time !== undefined) props.onChange(time);
  };
  return () => <LinearLayout label={props.label} value={props.value} arrow onClick={pick} />;
});
