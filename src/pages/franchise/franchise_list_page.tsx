import { Money } from "#/common/widgets/money";
import type { FranchiseFee } from "#/model/franchise/franchise_fee";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { isHeadOfficeManager, isSalesman } from "#/services/store_scope";
import { getDateByPastDay, getTodayDate } from "#/utils/date_util";
import { type Amount, moneyText } from "#/utils/money";
import type { CardHead, RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { RecordListState } from "#/widgets/record_list/record_list_state";
import { AS_IT_CAME, channelOf, stateOf } from "./fee_texts";
import css from "./franchise.module.css";
import { queryRecordList } from "./presenter/franchise_presenter";

const withAmount = (name: string | null, amount: Amount) => (
  <span class={css.split}>
    <span>{name}</span>
    <Money value={amount} {...AS_IT_CAME} />
  </span>
);

const card = (fee: FranchiseFee): CardHead => ({
  no: fee.orderNo,
  state: stateOf(fee),
  rows: [
    ["创建时间：", fee.createTime],
    ["机构名称：", withAmount(fee.merchantName, fee.totalAmount)],
    ["业务员：", fee.operatorName],
    ["介绍人：", withAmount(fee.partnerName, fee.partnerCommission)],
    ["总部管理费：", withAmount(null, fee.superManageAmount)],
    ["采购货款：", withAmount(null, fee.purchaseAmount)],
  ],
  amount: `${channelOf(fee)} ${moneyText(fee.totalAmount, AS_IT_CAME)}`,
});

export const FranchiseListPage = page<StoreParams>("FranchiseListPage", (params) => {
  const create = () =>
    Application.pushForResult(Routes.franchiseCreatePage, { onChanged: () => list.records.reload() });
  const fees: RecordList<FranchiseFee> = {
    title: "管理费",
    search: { hint: "请输入订单号" },
    filter: {},
    days: () => ({ startDate: getDateByPastDay(30, "yyyy-MM-dd"), endDate: getTodayDate() }),
    load: queryRecordList,
    keyOf: ({ orderNo }) => orderNo,
    card,
    open: ({ orderNo }) => Application.pushForResult(Routes.franchiseDetailPage, { orderNo }),
    create: (isSalesman() || isHeadOfficeManager()) && ["新建管理费", create],
  };
  const list: RecordListState<FranchiseFee> = new RecordListState(fees, params);
  return recordList(fees, list);
});
