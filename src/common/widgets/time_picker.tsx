import { getIntByValueStr } from "#/utils/num_util";
import { Observed } from "#/utils/observed";
import { rows } from "./date_select";
import { showChooser } from "./list_picker";
import { PickerWheels } from "./picker_wheels";

const END_OF_DAY = 24;

/** An hour and a minute, the minutes in steps. `PickerWheels` draws it. */
export class TimeSelect extends Observed {
  selected: number[];
  private readonly hours;
  private readonly minutes;

  constructor(time: string, minuteStep: number) {
    super();
    const [hour = 0, minute = 0] = time.split(":").map(getIntByValueStr);
    // 24:00 is offered only where it was stored, so that confirming it does not make it 00:00.
    this.hours = rows(0, hour === END_OF_DAY ? END_OF_DAY : 23, (n) => `${n}时`);
    this.minutes = rows(0, 59, (n) => `${n}分`).filter(({ value }) => value % minuteStep === 0);
    this.selected = [hour, minute - (minute % minuteStep)];
  }
  get wheels() {
    return [this.hours, this.selected[0] === END_OF_DAY ? this.minutes.slice(0, 1) : this.minutes];
  }
  turn([hour = 0, minute = 0]: number[]) {
    this.selected = [hour, hour === END_OF_DAY ? 0 : minute];
  }
  get time() {
    return this.selected.map((part) => String(part).padStart(2, "0")).join(":");
  }
}

/** Lets the user pick a time of day as "HH:mm", starting at `time`. Resolves to undefined if cancelled. */
export function showTimePicker(time = "12:00", { minuteStep = 1 } = {}): Promise<string | undefined> {
  const select = new TimeSelect(time, minuteStep);
  return showChooser(
    "选择时间",
    () => <PickerWheels select={select} />,
    () => select.time,
  );
}
