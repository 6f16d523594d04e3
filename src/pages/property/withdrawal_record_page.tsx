import { DetailCard } from "#/common/widgets/detail_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import type { WithdrawalRecord } from "#/model/property/withdrawal_record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { MerchantParams } from "#/router/routes/property";
import { amountText } from "#/utils/money";
import { AmountLine } from "#/widgets/record_list/amount_line";
import type { RecordState } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { getWithdrawalRecord } from "./property_presenter";

const STATES: RecordState[] = [
  { text: "提现中", tone: "pending" },
  { text: "提现成功", tone: "done" },
  { text: "提现失败", tone: "danger" },
];
const TYPES = ["收款提现", "预结算提现"];

const stateOf = (record: WithdrawalRecord) => STATES[record.withdrawStatus ?? -1];
const amountOf = (record: WithdrawalRecord) => amountText(record.withdrawAmount, { absent: "--" });
const accountOf = ({ bankName, bankCard }: WithdrawalRecord) =>
  `${bankName ?? ""}${bankCard ? `(尾号${bankCard.slice(-4)})` : ""}`;

export const WithdrawalRecordPage = page<MerchantParams>("WithdrawalRecordPage", ({ merchant }) =>
  recordList<WithdrawalRecord>(
    {
      title: "提现记录",
      bar: "store",
      load: ({ store }, pageNumber) => getWithdrawalRecord(store, pageNumber),
      keyOf: (record) => record.id,
      content: (record) => (
        <AmountLine time={record.createTime} state={stateOf(record)}>
          {amountOf(record)}
        </AmountLine>
      ),
      open: (data) => Application.push(Routes.withdrawalRecordDetailsPage, { data }),
    },
    { data: merchant },
  ),
);

export const WithdrawalRecordDetailsPage = page<{ data: WithdrawalRecord }>(
  "WithdrawalRecordDetailsPage",
  ({ data }) =>
    () => (
      <PageFrame title="提现详情">
        <DetailCard
          rows={[
            { label: "申请时间", value: data.createTime },
            { label: "到账时间", value: data.withdrawDate },
            { label: "提现金额", value: amountOf(data) },
            { label: "提现账户", value: TYPES[data.withdrawType ?? -1] },
            { label: "到账账户", value: accountOf(data) },
            { label: "状态", value: stateOf(data)?.text },
            { label: "流水号", value: data.orderNo },
          ]}
        />
      </PageFrame>
    ),
);
