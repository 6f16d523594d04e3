import { wholeList } from "#/common/base/page_readers";
import { Money } from "#/common/widgets/money";
import textCss from "#/common/widgets/text.module.css";
import type { TradeLog } from "#/model/setting/trade_log";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { recordList } from "#/widgets/record_list/record_list";
import css from "./shifts.module.css";
import { queryTradeLog } from "./shifts_presenter";

export const ShiftsRecordsPage = page<StoreParams>("ShiftsRecordsPage", () =>
  recordList<TradeLog>({
    title: "交班记录",
    empty: "暂无交班记录！",
    async load() {
      const shifts = await queryTradeLog();
      return shifts && wholeList(shifts);
    },
    content: (shift) => (
      <>
        <p class={textCss.quiet}>
          {shift.signInTime} - {shift.signOutTime}
        </p>
        <p class={css.takings}>
          总收款额：
          <Money sign="¥ " value={shift.totalOrderAmt} />
        </p>
      </>
    ),
    open: (data) => Application.push(Routes.shiftsDetailsPage, { data }),
  }),
);
