/*
 * Turns the requests of both stocktaking kinds into plain results for the pages, and converts
 * lines between the cart's form and the form sent and stored. Changes pass through `saved` or
 * `toastEitherWay`, lists through `pageOf` and documents through `detailOf`, so both kinds treat
 * replies alike. App and operator are taken from the login at the moment of each request that
 * sends them. The converters belong together: a field dropped when a document is read into the
 * cart is also absent when its lines are sent back.
 */
import * as Requests from "#/api/network/requests/inventory";
import { ofHeadOffice } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast, okOrToastDetail, toastEitherWay } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { loginInfo } from "#/global";
import type { BaseResp } from "#/model/base_resp";
import { Goods } from "#/model/goods/goods_list_resp";
import {
  FAST_STATE,
  type InventoryRecordDetail,
  type InventoryRecordDetailResp,
  type InventoryRecordResp,
} from "#/model/inventory/inventory_record";
import { costOf, withoutCost } from "#/services/inventory/inventory_goods_manager";
import { announced, openedBy } from "#/services/stock/documents";
import { storeOrAll } from "#/services/store_scope";
import { writeJson } from "#/utils/json";
import { getIntByValueStr, getNoRoundNumByValueDouble } from "#/utils/num_util";
import type { ListQuery } from "#/widgets/record_list/declaration";
import type { Content } from "#/widgets/stock/latest";

// The requests of both kinds of stocktaking. A change gives whether it was accepted, a query its data or null; refusals are shown.

type No = string | null;

/** The lines as they are sent. */
export const inventoryGoodsConvertedWithGoods = (lines: readonly Goods[]) =>
  lines.map((line) => ({
    goodsId: line.goodsId,
    goodsCode: line.goodsCode,
    goodsBarcode: line.goodsBarcode,
    goodsCategoryId: line.categoryId,
    goodsCategoryName: line.categoryName,
    goodsBrandId: line.goodsBrandId,
    goodsBrandName: line.goodsBrand,
    goodsUnitId: line.goodsUnitId,
    goodsUnitName: line.goodsUnit,
    goodsImgs: line.goodsImg ?? "",
    goodsCostPrice: costOf(line),
    stock: line.stock,
    inventoryStock: line.inventoryStock,
    profitStock: getNoRoundNumByValueDouble(line.inventoryStock - (line.stock ?? 0), 2),
    status: 0,
    goodsName: line.goodsName,
  }));

/** A stored document's lines for the cart. A count keeps its fraction, since an audit sends it back and books it. */
export const goodsConvertedWithDetailsResponseList = (document: InventoryRecordDetail) =>
  document.shopGoodsInventoryDetailsResponseList.map((line) => {
    // Missing numbers get fixed values here: a count becomes 0 and a profit type -1, while the
    // stock is passed on as it is.
    const goods = new Goods({
      goodsId: line.goodsId,
      categoryId: line.goodsCategoryId,
      categoryName: line.goodsCategoryName,
      goodsUnitId: line.goodsUnitId,
      goodsUnit: line.goodsUnitName,
      goodsBrandId: line.goodsBrandId,
      goodsBrand: line.goodsBrandName,
      goodsCode: line.goodsCode,
      goodsBarcode: line.goodsBarcode,
      goodsName: line.goodsName,
      goodsImg: line.goodsImgs,
      goodsCostPrice: line.goodsCostPrice ?? 0,
      stock: line.stock,
      goodsStatus: getIntByValueStr(line.status),
      inventoryStock: line.inventoryStock ?? 0,
      profitType: line.profitType ?? -1,
    });
    // The cost was set to 0 above when it was missing. Marking the goods keeps an unknown cost
    // distinct from a real cost of 0.
    return line.goodsCostPrice === null ? withoutCost(goods) : goods;
  });

/** What another till can change in a stored stocktaking. */
export const contentOf = ({
  status,
  shopGoodsInventoryDetailsResponseList: lines,
}: InventoryRecordDetail): Content => ({
  status,
  head: {},
  lines: lines.map(({ goodsBarcode, inventoryStock }) => [goodsBarcode, inventoryStock]),
});

/**
 * The lines travel as one JSON text in a single field. Each line carries its difference, count
 * minus stock, cut to 2 places: a count of 12.5 with a stock of 10 gives 2.5, and with no stock
 * known it gives 12.5.
 */
const goodsData = (lines: readonly Goods[]) => ({
  inventoryRecordGoodsData: writeJson(inventoryGoodsConvertedWithGoods(lines)),
});

/**
 * Without a message of its own, a caller gets the reply's text announced. Creating passes a fixed
 * text, updating does not.
 */
const saved = (reply: BaseResp, message = reply.msg) =>
  announced(okOrToastDetail(reply, ONLY_SUCCESS, { centered: true }), message);

/**
 * Shared by both kinds, so a filter added here reaches both lists. The tab's value is sent as the
 * status, and null is the tab for all states.
 */
const listParams = ({ store, text, startDate, endDate, tab }: ListQuery, currentPage: number) => ({
  appId: loginInfo().appId,
  merchantCode: storeOrAll(store),
  checkGoodsData: text,
  startTime: startDate,
  endTime: endDate,
  status: tab,
  currentPage,
  pageSize: 20,
});
/**
 * Null stands for a refused request, which keeps it apart from a page that was read but has no
 * items.
 */
const pageOf = (reply: InventoryRecordResp) =>
  okOrToast(reply, ONLY_SUCCESS) ? untilEmpty(reply.result?.items) : null;
/**
 * The requested record number is handed on with the result, so the opened document can be tied to
 * the number it was asked for.
 */
const detailOf = (reply: InventoryRecordDetailResp, recordNo: No) =>
  okOrToast(reply, ONLY_SUCCESS) ? openedBy(reply.result, { recordNo }) : null;

// --- physical stocktaking ---------------------------------------------------------------------

export async function saveInventoryRecord(head: InventoryRecordDetail, lines: readonly Goods[]) {
  const { appId, operatorId } = loginInfo();
  const { merchantCode, checkNo, checkArea, remark } = head;
  // Only these head fields are sent. The operator is the one logged in now, not one stored in the
  // head.
  const params = { appId, merchantCode, operatorId, checkNo, checkArea, remark, ...goodsData(lines) };
  return saved(await Requests.saveInventoryRecord(params), "新建实物盘点单成功");
}

/**
 * Sends no head fields, so a change to area or remark would not reach the stored document. The
 * lines are sent as a whole list, not as differences.
 */
export const updateInventoryRecord = async (recordNo: No, lines: readonly Goods[]) =>
  saved(await Requests.updateInventoryRecord({ operatorId: loginInfo().operatorId, recordNo, ...goodsData(lines) }));

export const inventoryRecordDel = async (recordNo: No) =>
  toastEitherWay(await Requests.inventoryRecordDel({ recordNo, operatorId: loginInfo().operatorId }), ONLY_SUCCESS);

export const selectInventoryRecordList = async (query: ListQuery, page: number) =>
  pageOf(await Requests.selectInventoryRecordList(listParams(query, page)));

export const selectInventoryRecordDetails = async (recordNo: No) =>
  detailOf(await Requests.selectInventoryRecordDetails({ recordNo }), recordNo);

/** A store's check tasks, open or not. */
export async function selectInventoryCheckList(merchantCode: string | null) {
  // A missing list in an accepted reply becomes an empty array, so null is left to mean a refusal.
  const reply = await Requests.selectInventoryCheckList({ ...ofHeadOffice(), merchantCode });
  return okOrToast(reply, ONLY_SUCCESS) ? (reply.result?.items ?? []) : null;
}

// --- fast stocktaking -------------------------------------------------------------------------

export async function saveFastRecord({ merchantCode }: InventoryRecordDetail, lines: readonly Goods[]) {
  const { appId, operatorId } = loginInfo();
  // A fast document always starts as a draft; later states are reached through `updateFastRecord`.
  // Of the head only the store is sent.
  const params = { appId, merchantCode, operatorId, status: FAST_STATE.draft, ...goodsData(lines) };
  return saved(await Requests.saveFastRecord(params), "新建盘点单成功");
}

/** Saves changes to a draft, submits it or audits it, as `status` says. */
export const updateFastRecord = async (recordNo: No, lines: readonly Goods[], status: number) =>
  saved(await Requests.updateFastRecord({ operatorId: loginInfo().operatorId, recordNo, status, ...goodsData(lines) }));

/**
 * Unlike voiding a physical document, this sends no operator.
 */
export const delFastRecord = async (recordNo: No) =>
  toastEitherWay(await Requests.delFastRecord({ recordNo }), ONLY_SUCCESS);

export const selectFastRecordList = async (query: ListQuery, page: number) =>
  pageOf(await Requests.selectFastRecordList(listParams(query, page)));

export const selectFastRecordDetailsAll = async (recordNo: No) =>
  detailOf(await Requests.selectFastRecordDetailsAll({ recordNo, operationType: 1 }), recordNo);
