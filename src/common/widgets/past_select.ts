import { daysInMonth } from "#/utils/date_util";
import { Observed } from "#/utils/observed";
import { rows } from "./date_select";

const partsOf = (date: Date) => [
  date.getFullYear(),
  date.getMonth() + 1,
  date.getDate(),
  date.getHours(),
  date.getMinutes(),
];
const UNITS = "年月日时分";

/** A day or, with `showTime`, a minute between 1 January of `firstYear` (last year by default) and now. `PickerWheels` draws it. */
export class PastSelect extends Observed {
  private readonly now = new Date();
  date = this.now;

  constructor(
    private readonly showTime = true,
    private readonly firstYear = new Date().getFullYear() - 1,
    start: Date | null = null,
  ) {
    super();
    if (start && start < this.now && start.getFullYear() >= firstYear) this.date = start;
  }

  get selected() {
    return partsOf(this.date).slice(0, this.showTime ? 5 : 3);
  }
  get wheels() {
    const now = partsOf(this.now);
    const [thisYear = 0] = now;
    const { selected } = this;
    const [year = 0, month = 0] = selected;
    const first = [this.firstYear, 1, 1, 0, 0];
    const last = [thisYear, 12, daysInMonth(year, month), 23, 59];
    // While all earlier wheels show the current date, a wheel ends at its current value, so that no future time can be chosen.
    let present = true;
    return selected.map((value, i) => {
      const wheel = rows(first[i]!, present ? now[i]! : last[i]!, (n) => `${n}${UNITS[i]}`);
      present &&= value === now[i];
      return wheel;
    });
  }
  turn([year = 0, month = 1, day = 1, hour = 0, minute = 0]: number[]) {
    const date = new Date(year, month - 1, Math.min(day, daysInMonth(year, month)), hour, minute);
    this.date = date < this.now ? date : this.now;
  }
}
