import * as Requests from "#/api/network/requests/setting";
import { getShiftsList } from "#/api/network/requests/workbench";
import { createOwnRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { cateringInfo, loginInfo, onSessionEnd } from "#/global";
import type { TradeLog } from "#/model/setting/trade_log";
import { sendOrLookUp, unlessFailed } from "#/services/lost_answer";
import * as DateUtil from "#/utils/date_util";

const COMPACT = "yyyyMMddHHmmss";

/** This terminal's shifts of the last seven days, the latest first. */
export async function queryTradeLog() {
  const params = createOwnRequest({
    terminalId: loginInfo().terminalId,
    signInTime: DateUtil.getDateByPastDay(7, COMPACT),
    signOutTime: DateUtil.getNowDateStrByFormat(COMPACT),
  });
  const reply = await Requests.queryTradeLog(params);
  return okOrToast(reply, ANY_SUCCESS) ? reply.shiftLogs.reverse() : null;
}

type Shift = { start_time: string; end_time: string };

/** The hand-overs of this session that got no response. */
const unsettled = new Set<Shift>();
onSessionEnd(() => unsettled.clear());

/** null when the backend refused to say. */
async function isRecorded(shift: Shift) {
  const reply = await getShiftsList(shift);
  if (!okOrToast(reply, ONLY_200, { centered: true })) return null;
  return reply.data?.some(({ endTime }) => endTime === shift.end_time) ?? false;
}

/** Records the shift from `startTime` until now, unless an earlier try turns out to have done so. True once it is known to be recorded. */
export async function requestShiftsSave(startTime: string) {
  for (const earlier of unsettled) {
    if (earlier.end_time <= startTime) continue;
    const found = await unlessFailed(isRecorded(earlier));
    if (found !== false) return found === true;
  }
  const { merchantCode, employeeId } = cateringInfo();
  const endTime = DateUtil.getNowDateStr();
  const body = { merchant_code: merchantCode, start_time: startTime, end_time: endTime, employee_id: employeeId };
  const { state } = await sendOrLookUp({
    what: "交班",
    advice: "可能已经交班。再次交班时会先核对。",
    send: async () => okOrToast(await Requests.getShiftsSave(body), ONLY_200, { centered: true }),
    lookUp: () => isRecorded(body),
  });
  if (state === "unknown") unsettled.add(body);
  return state === "done";
}

/** How long a shift lasted. One that is still running counts until now. */
export function lengthOf({ signInTime, signOutTime }: TradeLog) {
  const end = signOutTime || (signInTime && DateUtil.getNowDateStr());
  const areDates = DateUtil.localDate(signInTime) && DateUtil.localDate(end);
  const all = areDates ? DateUtil.hoursDifference(signInTime, end) : 0;
  return { end, days: Math.trunc(all / 24), hours: ((all % 24) + 24) % 24 };
}
