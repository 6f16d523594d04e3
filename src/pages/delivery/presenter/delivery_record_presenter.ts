import * as Requests from "#/api/network/requests/delivery";
import { ofHeadOffice } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { passes } from "#/common/form";
import { Global, loginInfo } from "#/global";
import type { DeliveryGoodsBean, DeliveryRecordBean } from "#/model/delivery/delivery_record_bean";
import type { DeliveryRecordGoods } from "#/model/delivery/delivery_record_detail_resp";
import type { DeliveryRecord } from "#/model/delivery/delivery_record_list_resp";
import { DeliveryReview } from "#/model/delivery/delivery_review_resp";
import type { RelationOrder } from "#/model/delivery/relation_purchase_record_detail_resp";
import type { RelationPurchaseRecord } from "#/model/delivery/relation_purchase_record_list_resp";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import type { DeliveryDetailParams } from "#/router/routes/delivery";
import { announced } from "#/services/stock/documents";
import { writeJson } from "#/utils/json";
import * as StringTool from "#/utils/string_tool";

// Deliveries on the retail backend. Each function gives its result, or null or false once the refusal has been shown.

const ACTIONS = {
  save: { code: "N", done: "配送单保存成功" },
  submit: { code: "Y", done: "配送单提交成功" },
  audit: { code: "S", done: "配送单审核成功" },
  delete: { code: "D", done: "配送单删除成功" },
};
export type DeliveryAction = keyof typeof ACTIONS;

const PAGE_SIZE = 20;

export const checkParamsExceptGoods = ({ merchantCode, supplierCode }: DeliveryRecordBean) =>
  passes([
    StringTool.isEmpty(merchantCode) && "请先选择要货机构",
    StringTool.isEmpty(supplierCode) && "请先选择配送机构",
  ]);

export const checkParams = (bean: DeliveryRecordBean, lines: readonly DeliveryGoodsBean[]) =>
  checkParamsExceptGoods(bean) && passes([lines.length === 0 && "请先选择配送商品"]);

interface ReviewHead {
  /** The purchase order's number. */
  recordId: string | null;
  /** The delivery's own number; without it, the backend makes a new one. */
  recordNo: string | null | undefined;
  supplierId?: Id;
  remark?: string | null;
}

/** Checks that every line has a quantity. One without can be neither booked nor silently dropped, so a toast names it. */
function allCounted(lines: readonly DeliveryGoodsBean[]) {
  const uncounted = lines.filter((line) => line.deliveryNumber === null && line.stockOutCnt === null);
  const names = uncounted.map((line) => line.goodsName ?? line.goodsBarcode).join("、");
  return passes([uncounted.length > 0 && `${names}缺少配送数量，请先填写`]);
}

async function review(action: DeliveryAction, head: ReviewHead, lines: readonly DeliveryGoodsBean[]) {
  if (action !== "delete" && !allCounted(lines)) return null;
  const { code, done } = ACTIONS[action];
  const reply = await Requests.deliveryReview({
    ...ofHeadOffice(),
    ...head,
    operatorId: loginInfo().operatorId,
    isChangeStock: code,
    stockInRecordData: writeJson(lines.map((line) => line.toJson())),
  });
  return announced(okOrToast(reply, ONLY_SUCCESS), done) ? (reply.result?.[0] ?? new DeliveryReview()) : null;
}

/** Saves or submits the cart's delivery. */
export async function deliveryReview(
  action: "save" | "submit",
  bean: DeliveryRecordBean,
  lines: readonly DeliveryGoodsBean[],
  recordNo?: string | null,
) {
  const { supplierId, relationRecordNo: recordId, remark } = bean;
  return checkParams(bean, lines) ? review(action, { supplierId, recordId, recordNo, remark }, lines) : null;
}

/** Acts on a saved delivery. */
export async function deliveryOrder(
  action: DeliveryAction,
  record: DeliveryRecord,
  lines: readonly DeliveryRecordGoods[],
) {
  const head = { recordId: record.recordNo, recordNo: record.deliveryOrderNo };
  return (
    (await review(
      action,
      head,
      lines.map((line) => line.toDeliveryGoods()),
    )) !== null
  );
}

interface ListFilter {
  /** The delivering store. Undefined lists the deliveries of the whole group. */
  supplierCode: string | undefined;
  deliveryOrderNo: string;
  startTime: string;
  endTime: string;
  status: number | null;
}

/** The list ends at its first empty page. */
export async function queryRecordList(filter: ListFilter, page: number) {
  const reply = await Requests.deliveryRecordList({
    ...ofHeadOffice(),
    ...filter,
    currentPage: page,
    pageSize: PAGE_SIZE,
  });
  return okOrToast(reply, ONLY_SUCCESS) ? untilEmpty(reply.result?.items) : null;
}

/** Fetches a delivery's current list row. Only the list has its status. It is asked for the days for which it showed the row. */
export async function findRecord(
  { deliveryOrderNo }: Pick<DeliveryRecord, "deliveryOrderNo">,
  supplierCode: string | undefined,
  [startTime, endTime]: DeliveryDetailParams["days"],
) {
  const filter = { supplierCode, deliveryOrderNo: deliveryOrderNo ?? "", startTime, endTime, status: null };
  const page = await queryRecordList(filter, 1);
  const found = page?.rows.find((row) => row.deliveryOrderNo === deliveryOrderNo);
  if (page && !found) toast("未查到该配送单");
  return found ?? null;
}

/** The lines of a saved delivery. */
export async function deliveryRecordDetail(
  { deliveryOrderNo }: Pick<DeliveryRecord, "deliveryOrderNo">,
  merchantCode: string | undefined,
) {
  const reply = await Requests.deliveryRecordDetail({
    ...ofHeadOffice(),
    deliveryOrderNo,
    merchantCode,
    deliveryType: 0,
  });
  return okOrToast(reply, ONLY_SUCCESS) ? (reply.result?.list ?? []) : null;
}

/** The orders that the signed-in institution has to deliver; for a head office, all of them. */
export async function queryRelationRecordList(recordNo: string, page: number) {
  const reply = await Requests.selectPurchaseRecordList({
    ...ofHeadOffice(),
    supplierCode: Global.isHeadOffice ? undefined : loginInfo().merchantCode,
    stockOutType: "Y",
    recordNo,
    currentPage: page,
    pageSize: PAGE_SIZE,
  });
  return okOrToast(reply, ONLY_SUCCESS) ? untilEmpty(reply.result?.items) : null;
}

export async function queryRelationRecordDetail(record: RelationPurchaseRecord): Promise<RelationOrder | null> {
  const { merchantCode, supplierCode, recordNo } = record;
  const reply = await Requests.selectPurchaseRecordDetail({ ...ofHeadOffice(), merchantCode, supplierCode, recordNo });
  if (!okOrToast(reply, ONLY_SUCCESS)) return null;
  if (!reply.result) toast("未查到该采购单");
  return reply.result && { record, list: reply.result.list ?? [] };
}
