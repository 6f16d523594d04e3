import { getIntByValueStr } from "#/utils/num_util";
import { Observed } from "#/utils/observed";
import { rows } from "./date_select";
import { DateWheels } from "./date_wheels";
import { showChooser } from "./list_picker";

/** An hour and a minute, the minutes in steps. `DateWheels` draws it. */
export class TimeSelect extends Observed {
  readonly wheels;
  selected: number[];

  constructor(time: string, minuteStep: number) {
    super();
    const [hour = 0, minute = 0] = time.split(":").map(getIntByValueStr);
    const minutes = rows(0, 59, (n) => `${n}分`).filter(({ value }) => value % minuteStep === 0);
    this.wheels = [rows(0, 23, (n) => `${n}时`), minutes];
    this.selected = [hour, minute - (minute % minuteStep)];
  }
  turn(selected: number[]) {
    this.selected = selected;
  }
  get time() {
    return this.selected.map((part) => String(part).padStart(2, "0")).join(":");
  }
}

/** A time of day, "HH:mm", from a sheet that opens on `time`; or undefined. */
export function showTimePicker(time = "12:00", { minuteStep = 1 } = {}): Promise<string | undefined> {
  const select = new TimeSelect(time, minuteStep);
  return showChooser(
    "选择时间",
    () => <DateWheels select={select} />,
    () => select.time,
  );
}
