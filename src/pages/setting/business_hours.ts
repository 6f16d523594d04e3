import { passes } from "#/common/form";
import { OpenTimes, type Times } from "#/model/order_meal/store_config_resp";
import { Observed } from "#/utils/observed";

const minutesOf = (time: string | null) => {
  const [, hours, minutes] = /^(\d+):(\d+)/.exec(time ?? "") ?? [];
  return Number(hours) * 60 + Number(minutes);
};

/** Whether two ranges overlap; merely touching does not count. A range that ends before it starts is not wrapped past midnight. */
const overlap = (a: Times, b: Times) =>
  minutesOf(a.endTime) > minutesOf(b.startTime) && minutesOf(b.endTime) > minutesOf(a.startTime);

export const checkTimeConflicts = (ranges: Times[]) =>
  ranges.some((range, i) => ranges.slice(i + 1).some((later) => overlap(range, later)));

export const rangeText = ({ startTime, endTime }: Times) => `${startTime ?? ""}~${endTime ?? ""}`;

/** The first range of the first entry, and how many that entry has. */
export function summaryOf(entries: OpenTimes[]) {
  const ranges = entries[0]?.times ?? [];
  if (!ranges[0]) return "";
  return ranges.length > 1 ? `${rangeText(ranges[0])}等${ranges.length}个时间段` : rangeText(ranges[0]);
}

/** An entry's weekdays, 0 (Sunday) to 6. Other numbers are kept, but are no weekdays. */
export const weekdaysOf = ({ weeks }: OpenTimes) => weeks.filter((day) => day >= 0 && day <= 6);

const faultOf = (entry: OpenTimes) =>
  (!weekdaysOf(entry).length && "星期不能为空！") ||
  (!entry.times?.length && "时间不能为空！") ||
  (checkTimeConflicts(entry.times ?? []) && "时间有冲突");

/** Edits a copy of a channel's business hours. */
export class BusinessHoursState extends Observed {
  entries: OpenTimes[];

  constructor(entries: OpenTimes[]) {
    super();
    this.entries = entries.map((entry) => OpenTimes.fromJson(entry.toJson()));
  }

  checkSelectWeekCount() {
    return this.entries.reduce((count, { weeks }) => count + weeks.length, 0);
  }

  addEntry() {
    this.entries.push(new OpenTimes({ times: [] }));
  }

  toggleWeekday(entry: OpenTimes, day: number) {
    if (entry.weeks.includes(day)) {
      const others = entry.weeks.filter((other) => other !== day);
      if (passes([weekdaysOf(entry).length <= 1 && "至少选择一个星期"])) entry.weeks = others;
    } else if (passes([this.entries.some(({ weeks }) => weeks.includes(day)) && "与已选星期冲突"])) {
      entry.weeks = [...entry.weeks, day];
    }
  }

  addRange(entry: OpenTimes, range: Times) {
    const ranges = entry.times ?? [];
    if (passes([ranges.some((other) => overlap(other, range)) && "时间有冲突"])) entry.times = [...ranges, range];
  }

  /** Of several faulty entries, the last one is named. */
  isComplete() {
    return passes(this.entries.map(faultOf).reverse());
  }
}
