import { TableOpenTimeList, Times } from "#/model/shop/management/shop_management_setting_bean";
import { getIntByValueStr } from "#/utils/num_util";
import { obtainWeeksVal } from "#/widgets/hours/weekdays";

/** The latest time that the wheels offer. */
const LAST_QUARTER = "23:45";

export const obtainAllDayData = () =>
  new TableOpenTimeList({
    weeks: [1, 2, 3, 4, 5, 6, 7],
    times: [new Times({ startTime: "00:00", endTime: LAST_QUARTER })],
  });

export function isAllDay(rule: TableOpenTimeList | undefined) {
  const slot = rule?.times?.[0];
  return (
    rule?.weeks?.length === 7 && ["00:00", "0:00"].includes(slot?.startTime ?? "") && slot?.endTime === LAST_QUARTER
  );
}

function minutesOf(time: string) {
  const [hours = 0, minutes = 0] = time.split(":").map(getIntByValueStr);
  return hours * 60 + minutes;
}

/** A rule of one slot. An end at or before the start lies in the next day. */
export function ruleOf(weeks: number[], startTime: string, endTime: string) {
  const checked = minutesOf(startTime) < minutesOf(endTime) ? 0 : 1;
  return new TableOpenTimeList({ weeks, times: [new Times({ startTime, endTime, checked })] });
}

/** "周一、二", then `gap`, then the first slot as "9:00 - 21:30". "" for a rule without weekdays. */
export function hoursText(rule: TableOpenTimeList | null | undefined, gap: string) {
  const days = obtainWeeksVal(rule?.weeks ?? []);
  const slot = rule?.times?.[0];
  return days && `周${days}${gap}${slot?.startTime ?? ""} - ${slot?.endTime ?? ""}`;
}
