import { untilEmpty } from "#/common/base/page_readers";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import textCss from "#/common/widgets/text.module.css";
import type { EntrustRecord } from "#/model/entrust/entrust_record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import type { EntrustRecordParams } from "#/router/routes/entrust";
import type { RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import css from "./entrust.module.css";
import * as Presenter from "./presenter/entrust_presenter";
import { EntrustRecordDetailsWidget } from "./widget/entrust_record_details_widget";

const periods: RecordList<EntrustRecord> = {
  title: "托管记录",
  bar: "store",
  load: ({ store }, page) => Presenter.getEntrustRecord(page, store).then((rows) => rows && untilEmpty(rows)),
  keyOf: ({ id }) => id,
  content: ({ startTime, endTime, turnover }) => (
    <>
      <p class={textCss.quiet}>{`${startTime} — ${endTime}`}</p>
      <p class={css.turnover}>
        总收款额： <Money value={turnover} format="real" sign="¥ " />
      </p>
    </>
  ),
  open: (record, { store }) => Application.push(Routes.entrustRecordDetailsPage, { record, data: store }),
};

/** The periods during which a store ran unattended. */
export const EntrustRecordPage = page<StoreParams>("EntrustRecordPage", (params) => recordList(periods, params));

export const EntrustRecordDetailsPage = page<EntrustRecordParams>(
  "EntrustRecordDetailsPage",
  ({ record, data }) =>
    () => (
      <PageFrame title="托管详情">
        <EntrustRecordDetailsWidget record={record} store={data} />
      </PageFrame>
    ),
);
