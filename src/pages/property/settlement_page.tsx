import { DetailCard } from "#/common/widgets/detail_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import type { SettlementRecord } from "#/model/property/settlement_record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { MerchantParams } from "#/router/routes/property";
import { type Amount, amountText } from "#/utils/money";
import { AmountLine } from "#/widgets/record_list/amount_line";
import type { RecordState } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { settlementRecordPage } from "./property_presenter";

const STATES: RecordState[] = [
  { text: "未结算", tone: "danger" },
  { text: "已结算", tone: "done" },
];

const stateOf = (bill: SettlementRecord) => STATES[bill.billStatus ?? -1];
const figure = (amount: Amount) => amountText(amount, { absent: "--" });

export const SettlementRecordPage = page<MerchantParams>("SettlementRecordPage", ({ merchant }) =>
  recordList<SettlementRecord>(
    {
      title: "结算账单",
      bar: "store",
      load: ({ store }, pageNumber) => settlementRecordPage(store, pageNumber),
      keyOf: (bill) => bill.settleBillId,
      content: (bill) => (
        <AmountLine time={bill.period} state={stateOf(bill)}>
          {figure(bill.totalAmount)}
        </AmountLine>
      ),
      open: (data) => Application.push(Routes.settlementRecordDetailsPage, { data }),
    },
    { data: merchant },
  ),
);

export const SettlementRecordDetailsPage = page<{ data: SettlementRecord }>(
  "SettlementRecordDetailsPage",
  ({ data }) =>
    () => (
      <PageFrame title="结算账单详情">
        <DetailCard
          rows={[
            { label: "时间", value: data.period },
            { label: "总计金额", value: figure(data.totalAmount) },
            { label: "账单状态", value: stateOf(data)?.text },
            { label: "扣除的货款总额", value: figure(data.goodsAmount) },
            { label: "欠货款", value: figure(data.oweGoodsAmount) },
            { label: "已汇货款", value: figure(data.rcGoodsAmount) },
            { label: "账单金额", value: figure(data.billSettleAmount) },
            { label: "账期成功金额", value: figure(data.billWsSuccAmount) },
          ]}
        />
      </PageFrame>
    ),
);
