import { ref } from "vue";
import * as Requests from "#/api/network/requests/property";
import { createRequest } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { wholeList } from "#/common/base/page_readers";
import { Button } from "#/common/widgets/button";
import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import { Notice } from "#/common/widgets/notice";
import { Picture } from "#/common/widgets/picture";
import { RadioGroup } from "#/common/widgets/radio_group";
import type { Tone } from "#/common/widgets/tag";
import { PAYOUT, type SettlementInfos } from "#/model/property/settlement_resp";
import { dateTimeAccountArray } from "#/resource/array_res";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import type { Week } from "#/router/routes/property";
import { getOrderNo22 } from "#/services/common_util";
import { getWeekday, getYesterdayDate, localDate } from "#/utils/date_util";
import { AmountLine } from "#/widgets/record_list/amount_line";
import type { ListQuery } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import type { RecordListState } from "#/widgets/record_list/record_list_state";
import css from "./account.module.css";
import { recentWeek } from "./calendar_datas";

const EXPLANATION = "“打款成功”表示已出款，不代表已到账，具体到账以收到的结算金额为准";
const SEGMENT = { day: 0, week: 1 };
const TONES = new Map<string, Tone>([
  [PAYOUT.waiting, "pending"],
  [PAYOUT.paid, "done"],
  [PAYOUT.failed, "danger"],
]);

/** `week` is null while the period is one day. */
interface Period {
  week: Week | null;
}
type List = RecordListState<SettlementInfos, Period>;

const ofDay = (day: string) => ({ week: null, startDate: day, endDate: day });
const ofWeek = (week: Week) => ({ week, startDate: week.startDate, endDate: week.endDate });

async function settlementQuery({ store, startDate, endDate }: ListQuery) {
  const params = createRequest(store, {
    random: getOrderNo22(),
    startSettlementDate: startDate,
    endSettlementDate: endDate,
  });
  const reply = await Requests.settlementQuery(params);
  return okOrToast(reply, ONLY_SUCCESS) ? wholeList(reply.settlementInfos?.reverse()) : null;
}

async function goToCalendar(list: List) {
  const chosen = await (list.query.week
    ? Application.pushForResult(Routes.sectionGridView)
    : Application.pushForResult(Routes.calendarPage));
  if (chosen) await list.ask(typeof chosen === "string" ? ofDay(chosen) : ofWeek(chosen));
}

function periodRow(list: List) {
  const { week, endDate } = list.query;
  const changeDateTime = (segment: number) =>
    list.ask(segment === SEGMENT.day ? ofDay(getYesterdayDate()) : ofWeek(recentWeek()));
  return (
    <div class={css.periodRow}>
      <RadioGroup
        boxed
        items={dateTimeAccountArray}
        selected={week ? SEGMENT.week : SEGMENT.day}
        onChange={changeDateTime}
      />
      <button type="button" class={css.period} onClick={() => goToCalendar(list)}>
        <span>
          {week?.indexWeek ?? endDate}
          {week && <small>{week.selectedDate}</small>}
        </span>
        <Picture name="ic_arrow_tria_bot" size={16} />
      </button>
    </div>
  );
}

const explain = () =>
  showAgreeDialog({
    title: "打款说明",
    content: EXPLANATION,
    okButton: "我知道了",
    cancelButton: null,
    canCancel: true,
  });

/** What the platform has paid out to a store's bank account in a day or a week. */
export const AccountRecordPage = page<StoreParams>("AccountRecordPage", (params) => {
  const showsTip = ref(true);
  const closeTip = () => {
    showsTip.value = false;
  };
  return recordList<SettlementInfos, Period>(
    {
      title: "到账查询",
      bar: "store",
      days: () => ofWeek(recentWeek()),
      load: settlementQuery,
      actions: () => (
        <Button plain onClick={explain}>
          打款说明
        </Button>
      ),
      header: (list) => (
        <>
          {showsTip.value && (
            <Notice tone="pending" onClose={closeTip}>
              {EXPLANATION}
            </Notice>
          )}
          {periodRow(list)}
        </>
      ),
      content: ({ settlementTime, amount, status, statusText }) => (
        <AmountLine
          time={settlementTime}
          note={getWeekday(localDate(settlementTime ?? ""))}
          state={{ text: statusText, tone: TONES.get(status) ?? "closed" }}
        >
          ¥{amount ?? "--"}
        </AmountLine>
      ),
      open: (settlement) => Application.push(Routes.accountDetail, { settlement }),
    },
    params,
  );
});
