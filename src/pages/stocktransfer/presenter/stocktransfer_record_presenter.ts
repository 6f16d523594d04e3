/*
 * Builds the transfer requests and turns their replies into results for the pages. Form lines are
 * goods and are converted on the way out, whereas the lines of a stored document are transfer
 * lines already and take a separate path. The writes that carry lines send them as one JSON string
 * beside the head. After each write the reply is checked and a success message announced, and the
 * result tells the caller whether to go on.
 */
import * as Requests from "#/api/network/requests/stocktransfer";
import { codeOrOwn, ofHeadOffice } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { passes } from "#/common/form";
import { loginInfo } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import { StockTransferGoodsBean, type StockTransferRecordBean } from "#/model/stocktransfer/stocktransfer_record_bean";
import type {
  StockTransferRecordDetail,
  StockTransferRecordGoods,
} from "#/model/stocktransfer/stocktransfer_record_detail_resp";
import { TRANSFER_STATE } from "#/model/stocktransfer/stocktransfer_record_list_resp";
import { StockTransfer } from "#/model/stocktransfer/stocktransfer_resp";
import { announced, openedBy } from "#/services/stock/documents";
import { writeJson } from "#/utils/json";
import * as StringTool from "#/utils/string_tool";

// Stock transfers on the retail backend. Each function gives its result, or null or false once the refusal has been shown.

type Lines = readonly StockTransferRecordGoods[];

/**
 * The receiver is merchantCode and the sender is supplierCode. Both follow the spread, so the
 * document's own codes win over any field of the same name in it.
 */
const sidesOf = ({ merchantCode, supplierCode }: StockTransferRecordBean | StockTransferRecordDetail) => ({
  ...ofHeadOffice(),
  merchantCode,
  supplierCode,
});

/**
 * The type is compared with null instead of being tested for truth, because 0 is a real type and
 * must pass as chosen.
 */
export const checkParams = (record: StockTransferRecordBean, lines: readonly Goods[]) =>
  passes([
    record.transferType === null && "请先选择调拨类型",
    StringTool.isEmpty(record.merchantCode) && "请先选择要货机构",
    StringTool.isEmpty(record.supplierCode) && "请先选择发货机构",
    lines.length === 0 && "请先选择调拨商品",
  ]);

/**
 * The renamed fields must stay after the spread: a goods line with stockInCnt 5 is sent with
 * purchaseStock 5, whatever purchaseStock it held before. Each line also takes the type of the
 * head.
 */
const goods2StockTransferGoods = (lines: readonly Goods[], transferType: number | null) =>
  lines.map(
    (goods) =>
      new StockTransferGoodsBean({
        ...goods,
        goodsCategoryId: goods.categoryId,
        goodsCategoryName: goods.categoryName,
        goodsBrandName: goods.goodsBrand,
        goodsUnitName: goods.goodsUnit,
        purchaseStock: goods.stockInCnt,
        transferType,
        status: goods.goodsStatus,
      }),
  );

/**
 * The type of the head overrides the one stored on the line, so head and lines agree in what is
 * sent.
 */
const recordGoods2StockTransferGoods = (lines: Lines, transferType: number | null) =>
  lines.map((line) => new StockTransferGoodsBean({ ...line, transferType }));

/**
 * The common path of draft and submission, which differ only in status, number and message. The
 * operator is whoever is logged in now.
 */
async function sendForm(
  record: StockTransferRecordBean,
  lines: readonly Goods[],
  more: { status: number; transferNo?: string | null },
  message: string,
) {
  const { transferType, remark } = record;
  const reply = await Requests.stockTransfer({
    ...sidesOf(record),
    transferType,
    operatorId: loginInfo().operatorId,
    ...more,
    transferRecordData: writeJson(goods2StockTransferGoods(lines, transferType)),
    remark,
  });
  // A success without a result still gives an empty StockTransfer, so null means refusal alone.
  // The caller must therefore check for a missing number itself.
  return announced(okOrToast(reply, ONLY_SUCCESS), message) ? (reply.result ?? new StockTransfer()) : null;
}

/** Saves a new document as a draft. */
export const stockTransfer = (record: StockTransferRecordBean, lines: readonly Goods[]) =>
  sendForm(record, lines, { status: TRANSFER_STATE.draft }, "保存调拨单成功");

/** Submits the draft with this number; without one, a new document. */
export const stockTransferSubmit = (
  record: StockTransferRecordBean,
  lines: readonly Goods[],
  transferNo?: string | null,
) => sendForm(record, lines, { transferNo, status: TRANSFER_STATE.submitted }, "提交调拨单成功");

/** Submits or voids a stored document. It keeps its original operator. */
export async function stockTransferRecordUpdate(detail: StockTransferRecordDetail, lines: Lines, status: number) {
  const { transferType, operatorId, transferNo } = detail;
  // Goes to the same endpoint as the form; the number says which stored document is meant.
  const reply = await Requests.stockTransfer({
    ...sidesOf(detail),
    transferType,
    operatorId,
    status,
    transferNo,
    transferRecordData: writeJson(recordGoods2StockTransferGoods(lines, transferType)),
  });
  // Any status other than voided is announced as a modification.
  return announced(
    okOrToast(reply, ONLY_SUCCESS),
    status === TRANSFER_STATE.voided ? "作废调拨单成功" : "修改调拨单成功",
  );
}

/**
 * Just what an audit needs, so a list row, an opened document or a pair put together by the form
 * will all do.
 */
interface Audited {
  merchantCode: string | null;
  transferNo: string | null;
  transferType?: number | null;
}

/** Approves a document, unless `status` rejects it. */
export async function stockTransferRecordAudit(
  { merchantCode, transferNo, transferType }: Audited,
  status: number = TRANSFER_STATE.toDispatch,
) {
  const reply = await Requests.stockTransferAudit({
    ...ofHeadOffice(),
    merchantCode: codeOrOwn(merchantCode),
    operatorId: loginInfo().operatorId,
    status,
    transferType,
    transferNo,
  });
  // Any status but rejected is announced as an approval, so a further status would need its own
  // message here.
  return announced(
    okOrToast(reply, ONLY_SUCCESS),
    status === TRANSFER_STATE.rejected ? "驳回调拨单成功" : "审核调拨单成功",
  );
}

/**
 * The operator is the person moving the goods now, unlike in stockTransferRecordUpdate, which
 * sends the one on the document.
 */
const movementOf = (detail: StockTransferRecordDetail, status: number) => ({
  ...sidesOf(detail),
  transferNo: detail.transferNo,
  operatorId: loginInfo().operatorId,
  status,
});
/**
 * Calls a method on each line, so the lines must be real model objects; a plain copy made by
 * spreading would lose a method of its class.
 */
const movedLines = (lines: Lines) => writeJson(lines.map((line) => line.toTransferJson()));

/**
 * The sender's step: asks for the state toReceive, in which the receiver is offered 调入.
 */
export async function stockTransferRecordDelivery(detail: StockTransferRecordDetail, lines: Lines) {
  const reply = await Requests.stockTransferDelivery({
    ...movementOf(detail, TRANSFER_STATE.toReceive),
    transferRecordData: movedLines(lines),
  });
  return announced(okOrToast(reply, ONLY_SUCCESS), "调拨单发货成功");
}

/**
 * The receiver's step, which completes the transfer.
 */
export async function stockTransferRecordReceipt(detail: StockTransferRecordDetail, lines: Lines) {
  const reply = await Requests.stockTransferReceipt({
    ...movementOf(detail, TRANSFER_STATE.completed),
    transferRecordDate: movedLines(lines), // this endpoint spells the key so
  });
  return announced(okOrToast(reply, ONLY_SUCCESS), "调拨单确认收货");
}

interface ListFilter {
  /** The store that sends or receives. None: every store of the head office. */
  loginMerchantCode: string | undefined;
  transferNo: string;
  startTime: string;
  endTime: string;
  /**
   * Null stands for every state, as the list's 全部 tab passes it.
   */
  status: number | null;
}

/** The list ends at its first empty page. */
export async function queryRecordList(filter: ListFilter, page: number) {
  const reply = await Requests.stockTransferRecordList({
    ...ofHeadOffice(),
    ...filter,
    currentPage: page,
    pageSize: 20,
  });
  // Null marks a refused request, which keeps it apart from a page that came back empty.
  return okOrToast(reply, ONLY_SUCCESS) ? untilEmpty(reply.result?.items) : null;
}

export async function stockTransferRecordDetail(merchantCode: string | null, transferNo: string | null) {
  const { appId } = loginInfo();
  const reply = await Requests.stockTransferRecordDetail({ appId, merchantCode: codeOrOwn(merchantCode), transferNo });
  return okOrToast(reply, ONLY_SUCCESS) ? openedBy(reply.result, { transferNo }) : null;
}
