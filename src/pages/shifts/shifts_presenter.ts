import * as Requests from "#/api/network/requests/setting";
import { getShiftsList } from "#/api/network/requests/workbench";
import { createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { cateringInfo, loginInfo } from "#/global";
import type { TradeLog } from "#/model/setting/trade_log";
import { sendOrLookUp } from "#/services/lost_answer";
import * as DateUtil from "#/utils/date_util";

const COMPACT = "yyyyMMddHHmmss";

/** This terminal's shifts of the last seven days, the latest first. */
export async function queryTradeLog() {
  const { params } = createRequest().addAll({
    terminalId: loginInfo().terminalId,
    signInTime: DateUtil.getDateByPastDay(7, COMPACT),
    signOutTime: DateUtil.getNowDateStrByFormat(COMPACT),
  });
  const reply = await Requests.queryTradeLog(params);
  return okOrToast(reply, ANY_SUCCESS) ? reply.shiftLogs.reverse() : null;
}

/** Records the shift from `startTime` until now. True once it is known to be recorded. */
export async function requestShiftsSave(startTime: string) {
  const { merchantCode, employeeId } = cateringInfo();
  const endTime = DateUtil.getNowDateStr();
  const body = { merchant_code: merchantCode, start_time: startTime, end_time: endTime, employee_id: employeeId };
  const { state } = await sendOrLookUp({
    what: "交班",
    send: async () => okOrToast(await Requests.getShiftsSave(body), ONLY_200, { centered: true }),
    lookUp: async () => (await getShiftsList(body)).data?.some((shift) => shift.endTime === endTime) ?? false,
  });
  return state === "done";
}

/** How long a shift lasted. One that is still running counts until now. */
export function lengthOf({ signInTime, signOutTime }: TradeLog) {
  const end = signOutTime || (signInTime && DateUtil.getNowDateStr());
  const areDates = DateUtil.localDate(signInTime) && DateUtil.localDate(end);
  const all = areDates ? DateUtil.hoursDifference(signInTime, end) : 0;
  return { end, days: Math.trunc(all / 24), hours: ((all % 24) + 24) % 24 };
}
