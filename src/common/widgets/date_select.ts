import {
  daysBefore,
  daysInMonth,
  formatDate,
  numOfWeeks,
  weekdayOf,
  weekNumber,
  weekToDayFormat,
} from "#/utils/date_util";
import { Observed } from "#/utils/observed";
import { timeConversion, timeConversion2 } from "#/utils/time_machine_util";

interface Row {
  value: number;
  text: string;
}
/** The rows of a wheel, from one number to another. */
export const rows = (from: number, to: number, text: (n: number) => string): Row[] =>
  Array.from({ length: to - from + 1 }, (_, i) => ({ value: from + i, text: text(from + i) }));

const FIRST_YEAR = 2021;

/** The state of a date picker: a wheel of years and one or two more wheels. `PickerWheels` draws it. */
export abstract class SelectBase extends Observed {
  protected readonly years: Row[];

  constructor(protected year: number) {
    super();
    this.year = Math.max(year, FIRST_YEAR);
    this.years = rows(FIRST_YEAR, Math.max(2026, new Date().getFullYear(), year), (n) => `${n}年`);
  }

  abstract get wheels(): Row[][];
  /** The selected value of each wheel. */
  abstract get selected(): number[];
  /** Called with the wheels' values when one of them stops. */
  abstract turn(selected: number[]): void;
  /** The first and the last day selected, "yyyy-MM-dd". */
  abstract getStartSelectDate(): string;
  abstract getEndSelectDate(): string;
}

/** A day or, without `showDay`, a month. */
export class DateSelect extends SelectBase {
  private month: number;
  private day: number;

  constructor(
    date = new Date(),
    private readonly showDay = true,
  ) {
    super(date.getFullYear());
    this.month = date.getMonth() + 1;
    this.day = date.getDate();
  }

  get wheels() {
    const months = rows(1, 12, (n) => `${n}月`);
    if (!this.showDay) return [this.years, months];
    return [this.years, months, rows(1, daysInMonth(this.year, this.month), (n) => `${n}日`)];
  }
  get selected() {
    return this.showDay ? [this.year, this.month, this.day] : [this.year, this.month];
  }
  turn([year = 0, month = 1, day = 1]: number[]) {
    this.year = year;
    this.month = month;
    this.day = Math.min(day, daysInMonth(year, month));
  }
  getStartSelectDate() {
    return formatDate(new Date(this.year, this.month - 1, this.showDay ? this.day : 1), "yyyy-MM-dd");
  }
  getEndSelectDate() {
    return this.showDay ? this.getStartSelectDate() : timeConversion(this.month, this.year);
  }
}

/** An ISO week, Monday to Sunday. */
export class WeekSelect extends SelectBase {
  private week: number;

  constructor(date = new Date()) {
    super(daysBefore(weekdayOf(date) - 4, date).getFullYear()); // a week belongs to the year of its Thursday
    this.week = weekNumber(date);
  }

  get wheels() {
    const week = (n: number) => `第${n}周(${weekToDayFormat(this.year, n, "MM-dd").join(" ~ ")})`;
    return [this.years, rows(1, numOfWeeks(this.year), week)];
  }
  get selected() {
    return [this.year, this.week];
  }
  turn([year = 0, week = 1]: number[]) {
    this.week = year === this.year ? week : 1;
    this.year = year;
  }
  getStartSelectDate() {
    return weekToDayFormat(this.year, this.week)[0];
  }
  getEndSelectDate() {
    return weekToDayFormat(this.year, this.week)[1];
  }
}

/** A quarter, initially the first of this year. */
export class QuarterSelect extends SelectBase {
  private quarter = 1;

  constructor() {
    super(new Date().getFullYear());
  }

  get wheels() {
    return [this.years, rows(1, 4, (n) => `第${"一二三四"[n - 1]}季度`)];
  }
  get selected() {
    return [this.year, this.quarter];
  }
  turn([year = 0, quarter = 1]: number[]) {
    this.year = year;
    this.quarter = quarter;
  }
  getStartSelectDate() {
    return timeConversion2(3 * this.quarter - 2, this.year).startDate;
  }
  getEndSelectDate() {
    return timeConversion(3 * this.quarter, this.year);
  }
}
