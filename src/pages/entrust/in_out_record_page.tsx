import { untilEmpty } from "#/common/base/page_readers";
import type { InAndOutRecord } from "#/model/entrust/in_out_record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { getSecureTextWithPhoneNum } from "#/services/common_util";
import { formatDateStr } from "#/utils/date_util";
import { isEmpty } from "#/utils/string_tool";
import type { RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { isReturning, visitState } from "./helper/entrust_helper";
import { toVideoDevicePage } from "./helper/video_playback";
import * as Presenter from "./presenter/entrust_presenter";
import { cardHead, cardLine, cardNote, marked } from "./widget/detail_parts";
import { amountFigure } from "./widget/figures";

function content(visit: InAndOutRecord) {
  const { inTime, outTime, nickName, tradeNumber } = visit;
  const no = marked("调", !isEmpty(visit.idList), `${formatDateStr(inTime, "yyyyMMdd")}${visit.id ?? ""}`);
  const buyer = isEmpty(nickName) ? "" : `${nickName}：${getSecureTextWithPhoneNum(visit.mobile)}`;
  return (
    <>
      {cardHead(no, visitState(tradeNumber), `${inTime ?? ""} ～ ${outTime ?? ""}`)}
      {cardLine(
        marked("老", isReturning(visit.consumTimes), buyer),
        tradeNumber > 0 && `${tradeNumber}笔，共${amountFigure(visit.tradeTotalAmt)}元`,
      )}
      {cardNote(`客服姓名：${visit.employeeName ?? ""}`)}
      {tradeNumber > 0 && cardLine(null, `共 ${visit.commodityNumber} 件商品 `)}
    </>
  );
}

const visits: RecordList<InAndOutRecord> = {
  title: "出入记录",
  bar: "period",
  tabs: [
    ["全部", null],
    ["待核查", 0],
    ["已核查", 2],
  ],
  load: (query, page) => Presenter.getInOutRecord(page, query, query.tab).then((rows) => rows && untilEmpty(rows)),
  keyOf: ({ id }) => id,
  content,
  open: ({ id }, { store }) => Application.pushForResult(Routes.inoutRecordDetailsPage, { id, data: store }),
  buttons: (visit, { store }) => [{ label: "视频回看", run: () => toVideoDevicePage(store, visit) }],
  empty: "暂无记录！",
};

/** Who came into the unattended store, and what they bought. */
export const InAndOutRecordPage = page<StoreParams>("InAndOutRecordPage", (params) => recordList(visits, params));
