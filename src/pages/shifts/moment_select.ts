import { rows } from "#/common/widgets/date_select";
import { daysBefore, formatDate } from "#/utils/date_util";
import { Observed } from "#/utils/observed";

const DAYS_BACK = 365;

const twoDigits = (n: number) => String(n).padStart(2, "0");

/** Wheels of day, hour and minute that start at the present moment and cannot be turned past it. */
export class MomentSelect extends Observed {
  /** The day (0 is today, -1 yesterday), the hour and the minute. */
  selected: number[];
  private readonly days = rows(-DAYS_BACK, 0, (n) => (n ? formatDate(daysBefore(-n), "MM月dd日") : "今天"));

  constructor(private readonly now = new Date()) {
    super();
    this.selected = [0, now.getHours(), now.getMinutes()];
  }

  private lastHour(day: number) {
    return day === 0 ? this.now.getHours() : 23;
  }
  private lastMinute(day: number, hour: number) {
    return day === 0 && hour === this.now.getHours() ? this.now.getMinutes() : 59;
  }

  get wheels() {
    const [day = 0, hour = 0] = this.selected;
    return [
      this.days,
      rows(0, this.lastHour(day), (n) => `${twoDigits(n)}时`),
      rows(0, this.lastMinute(day, hour), (n) => `${twoDigits(n)}分`),
    ];
  }

  turn([day = 0, wantedHour = 0, minute = 0]: number[]) {
    const hour = Math.min(wantedHour, this.lastHour(day));
    this.selected = [day, hour, Math.min(minute, this.lastMinute(day, hour))];
  }

  /** "yyyy-MM-dd HH:mm:ss" */
  get text() {
    const [day = 0, hour = 0, minute = 0] = this.selected;
    return `${formatDate(daysBefore(-day, this.now), "yyyy-MM-dd")} ${twoDigits(hour)}:${twoDigits(minute)}:00`;
  }
}
