import type { EntrustRecord } from "#/model/entrust/entrust_record";
import { getNowDateStr, minutesDifference } from "#/utils/date_util";

/** A period's end and length for display. A running period counts until now, and its record stays without an end. */
export function periodLength({ startTime, endTime }: EntrustRecord) {
  const end = endTime || (startTime && getNowDateStr());
  // A device whose clock is behind the backend's sees a new period start in the future.
  const minutes = startTime ? Math.max(0, minutesDifference(startTime, end)) : 0;
  const hours = Math.floor(minutes / 60);
  return { end, length: `${Math.floor(hours / 24)}天 ${hours % 24}小时 ${minutes % 60}分钟` };
}
