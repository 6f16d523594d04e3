import * as Requests from "#/api/network/requests/setting";
import { getShiftsList } from "#/api/network/requests/workbench";
import { createOwnRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { cateringInfo, loginInfo } from "#/global";
import type { Id } from "#/model/record";
import type { TradeLog } from "#/model/setting/trade_log";
import { sendOrLookUp, unlessFailed } from "#/services/lost_answer";
import { forget, recall, remember } from "#/services/unanswered";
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

interface Shift {
  merchant_code: string | null;
  start_time: string;
  end_time: string;
  employee_id: Id;
}
/** What is remembered of a hand-over until its response comes, by employee. */
const SHIFT = "shift";

/** null when the backend refused to say. */
async function isRecorded(shift: Shift) {
  const reply = await getShiftsList(shift);
  if (!okOrToast(reply, ONLY_200, { centered: true })) return null;
  return reply.data?.some(({ endTime }) => endTime === shift.end_time) ?? false;
}

/**
 * Records the shift from `startTime` until now. If an earlier try turns out to have recorded a part of it, the user chooses whether
 * the rest is handed over as well. True when the session can end.
 */
export async function requestShiftsSave(startTime: string) {
  const { merchantCode, employeeId } = cateringInfo();
  const unanswered = await recall<Shift>(SHIFT, String(employeeId));
  let start = startTime;
  for (const { content } of unanswered) {
    if (content.end_time <= start) continue;
    const found = await unlessFailed(isRecorded(content));
    if (found === null && !(await insists(content.end_time))) return false;
    if (found) start = content.end_time;
  }
  if (start !== startTime) {
    const handsOverRest = await handsOverSince(start);
    if (!handsOverRest) return handsOverRest === false;
  }

  const body = {
    merchant_code: merchantCode,
    start_time: start,
    end_time: DateUtil.getNowDateStr(),
    employee_id: employeeId,
  };
  const sent = await remember<Shift>(SHIFT, String(employeeId), body);
  const { state } = await sendOrLookUp({
    what: "交班",
    advice: "可能已经交班。再次交班时会先核对。",
    send: async () => okOrToast(await Requests.getShiftsSave(body), ONLY_200, { centered: true }),
    lookUp: () => isRecorded(body),
  });
  if (state !== "unknown") await forget(sent);
  if (state === "done") await forget(...unanswered);
  return state === "done";
}

/** Without an answer about the earlier hand-over, the user decides. It must not stand in the way of every later one. */
function insists(time: string) {
  const at = DateUtil.formatDateStr(time, "HH:mm");
  const content = `${at}的交班没有收到结果，现在也查询不到。可以稍后再试；继续交班可能会重复交班。`;
  return confirm(content, { title: "上一次交班结果未知", okButton: "继续交班" });
}

/** False: the user signs out without it. undefined: the user stays. */
function handsOverSince(time: string) {
  const at = DateUtil.formatDateStr(time, "HH:mm");
  return showAgreeDialog({
    title: "上一次交班已成功",
    content: `${at}的交班已经成功，${at}以后的营业额还没有交班。`,
    okButton: "继续交班",
    cancelButton: "直接退出",
    canCancel: true,
    closable: true,
  });
}

/** How long a shift lasted. One that is still running counts until now. */
export function lengthOf({ signInTime, signOutTime }: TradeLog) {
  const end = signOutTime || (signInTime && DateUtil.getNowDateStr());
  const areDates = DateUtil.localDate(signInTime) && DateUtil.localDate(end);
  const all = areDates ? DateUtil.hoursDifference(signInTime, end) : 0;
  return { end, days: Math.trunc(all / 24), hours: ((all % 24) + 24) % 24 };
}
