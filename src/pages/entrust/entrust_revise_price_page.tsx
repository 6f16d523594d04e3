import { untilEmpty } from "#/common/base/page_readers";
import type { EntrustRevisePrice } from "#/model/entrust/entrust_revise_price";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { getSecureTextWithPhoneNum } from "#/services/common_util";
import { formatDateStr } from "#/utils/date_util";
import { isEmpty } from "#/utils/string_tool";
import type { RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { RECEIPT_STATES, receiptButtons, receiptNo, receiptState, typeText } from "./helper/receipts";
import * as Presenter from "./presenter/entrust_presenter";
import { cardHead, cardLine, cardNote } from "./widget/detail_parts";
import { moneyFigure } from "./widget/figures";

const content = (receipt: EntrustRevisePrice) => (
  <>
    {cardHead(`单号：${receiptNo(receipt) ?? ""}`, receiptState(receipt), formatDateStr(receipt.makerTime))}
    {cardLine(
      !isEmpty(receipt.memberName) && `${receipt.memberName}：${getSecureTextWithPhoneNum(receipt.mobile)}`,
      `制单人：${receipt.makerName ?? ""}`,
    )}
    {cardNote(`原因：${receipt.reason ?? ""}`)}
    {cardLine(null, <b>{`${typeText(receipt)} ${moneyFigure(receipt.amount)}`}</b>)}
  </>
);

const receipts: RecordList<EntrustRevisePrice> = {
  title: "调款单",
  bar: "period",
  tabs: [["全部", null], ...[...RECEIPT_STATES].map(([status, { text }]) => [text, status] as const)],
  load: (query, page) => Presenter.getRevisePriceList(page, query, query.tab).then((rows) => rows && untilEmpty(rows)),
  keyOf: (receipt) => receipt.id,
  content,
  open: ({ id }, { store }) => Application.pushForResult(Routes.entrustRevisePriceDetailsPage, { id, data: store }),
  buttons: (receipt, { store }) => receiptButtons(receipt.id, receipt, store),
  empty: "暂无订单！",
};

/** The receipts that correct what customers paid. Those that wait for their review are approved or cancelled here. */
export const EntrustRevisePricePage = page<StoreParams>("EntrustRevisePricePage", (params) =>
  recordList(receipts, params),
);
