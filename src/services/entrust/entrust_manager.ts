import type { AutoDistribute } from "#/model/entrust/auto_distribute";
import { getIntByValueStr } from "#/utils/num_util";

type Slot = Pick<AutoDistribute, "startTime" | "endTime">;

/** 08:30 as 830; a missing time as 0. */
const asNumber = (time: string) => getIntByValueStr(time.replace(":", ""));

/** Returns the first validation error of the time slots, or false. A slot may not cross midnight or touch another slot. */
export function checkNewParamsList(slots: readonly Slot[]): string | false {
  // The request names the store only in its rows, so an empty list would leave the old slots in force.
  if (slots.length === 0) return "请新增时间段，或关闭定时托管";
  for (const [i, { startTime, endTime }] of slots.entries()) {
    if (!startTime) return "开始时间不能为空";
    if (!endTime) return "结束时间不能为空";
    const [start, end] = [asNumber(startTime), asNumber(endTime)];
    if (start >= end) return "开始时间不能大于等于结束时间";
    for (const other of slots.slice(i + 1)) {
      const otherStart = asNumber(other.startTime);
      if (start <= otherStart && otherStart <= end) return `结束时间不能大于等于${other.startTime}`;
      if (otherStart < start && asNumber(other.endTime) >= start) return `开始时间不能小于等于${other.endTime}`;
    }
  }
  return false;
}
