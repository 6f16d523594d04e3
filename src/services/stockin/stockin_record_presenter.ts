import * as Requests from "#/api/network/requests/stockin";
import { codeOrOwn } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast, okOrToastDetail } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { passes } from "#/common/form";
import { loginInfo } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import type { Id } from "#/model/record";
import { StockInGoodsBean, type StockInRecordBean } from "#/model/stockin/stockin_record_bean";
import type { StockInRecordDetail } from "#/model/stockin/stockin_record_detail_resp";
import { STOCK_IN_STATE } from "#/model/stockin/stockin_record_list_resp";
import { StockIn } from "#/model/stockin/stockin_resp";
import { sendOrLookUp } from "#/services/lost_answer";
import { announced, openedBy } from "#/services/stock/documents";
import { writeJson } from "#/utils/json";
import { tidy } from "#/utils/num_util";
import { pause } from "#/utils/pause";
import * as StringTool from "#/utils/string_tool";

// Self-purchase stock-in on the retail backend. Each function gives its result, or null or false once the refusal has been shown.

/** The only "operationType" that the app sends. */
const SUBMIT = 1;

/** Identifies a stored document. */
interface Stored {
  merchantCode: string | null;
  recordId: Id;
}

export const checkParamsExceptGoods = ({ supplierId, merchantCode }: StockInRecordBean) =>
  passes([!supplierId && "请先选择供应商", StringTool.isEmpty(merchantCode) && "请先选择商户"]);

export const checkParams = (bean: StockInRecordBean, lines: readonly Goods[]) =>
  checkParamsExceptGoods(bean) && passes([lines.length === 0 && "请先选择入库商品"]);

const goods2StockInGoods = (lines: readonly Goods[]) =>
  lines.map(
    ({ goodsId, stockInCnt, stockInPrice, stockInAmount }) =>
      new StockInGoodsBean({ goodsId, stock: stockInCnt, goodsCostPrice: stockInPrice, amount: stockInAmount }),
  );

const linesText = (lines: StockInGoodsBean[]) => writeJson(lines.map((line) => line.toJson()));

/** Saves a new document. */
export async function stockIn(bean: StockInRecordBean, lines: readonly Goods[]): Promise<StockIn | null> {
  const { appId, operatorId } = loginInfo();
  const reply = await Requests.stockIn({
    appId,
    merchantCode: bean.merchantCode,
    operationType: SUBMIT,
    supplierId: bean.supplierId,
    operatorId,
    stockInRecordData: linesText(goods2StockInGoods(lines)),
    remark: bean.remark,
  });
  return announced(okOrToastDetail(reply, ONLY_SUCCESS), "保存入库单成功") ? (reply.result ?? new StockIn()) : null;
}

/** Replaces the store, the supplier and the lines of a stored document. Its original operator is kept. */
export async function stockInRecordUpdate(detail: StockInRecordDetail, lines: readonly Goods[]) {
  const reply = await Requests.stockInRecordUpdate({
    appId: loginInfo().appId,
    merchantCode: detail.merchantCode,
    recordId: detail.recordId,
    operationType: SUBMIT,
    supplierId: detail.supplierId,
    operatorId: detail.operatorId,
    stockInRecordData: linesText(goods2StockInGoods(lines)),
    amount: tidy(lines.reduce((sum, line) => sum + line.stockInAmount, 0)),
  });
  return announced(okOrToastDetail(reply, ONLY_SUCCESS), "修改入库单成功");
}

/** A save can succeed without returning an id. No further step can then be sent, so a toast points the user to the list. */
export const isNumbered = (recordId: Id) => passes([recordId === null && "没有收到单据编号，请到自采入库列表继续操作"]);

async function audit({ merchantCode, recordId }: Stored) {
  const { appId, operatorId } = loginInfo();
  const reply = await Requests.stockInRecordAudit({
    appId,
    merchantCode: codeOrOwn(merchantCode),
    operatorId,
    recordId,
  });
  return okOrToast(reply, ONLY_SUCCESS);
}

/** 入库: books the document's goods into the store's stock. */
export const stockInRecordAudit = async (record: Stored) =>
  isNumbered(record.recordId) && announced(await audit(record), "审核入库单成功");

export async function stockInRecordDelete({ merchantCode, recordId }: Stored) {
  if (!isNumbered(recordId)) return false;
  const reply = await Requests.stockInRecordDelete({
    appId: loginInfo().appId,
    merchantCode: codeOrOwn(merchantCode),
    recordId,
  });
  return announced(okOrToast(reply, ONLY_SUCCESS), "删除单据成功");
}

interface ListFilter {
  /** undefined means every store of the head office. */
  merchantCode: string | undefined;
  supplierId: Id | undefined;
  recordNo: string;
  startTime: string | undefined;
  endTime: string | undefined;
  status: number | null;
}

/** The list ends at its first empty page. */
export async function queryRecordList(filter: ListFilter, page: number) {
  const reply = await Requests.stockInRecordList({
    appId: loginInfo().appId,
    ...filter,
    currentPage: page,
    pageSize: 20,
  });
  return okOrToast(reply, ONLY_SUCCESS) ? untilEmpty(reply.result?.items) : null;
}

/** Always requested with the signed-in merchant's code, whichever store the document belongs to. */
export async function stockInRecordDetail(recordId: Id) {
  const { appId, merchantCode } = loginInfo();
  const reply = await Requests.stockInRecordDetail({ appId, merchantCode, recordId });
  return okOrToast(reply, ONLY_SUCCESS) ? openedBy(reply.result, { recordId }) : null;
}

/** What is needed of a micro-shop's stock bill. */
interface WeShopBill {
  billno: string | null;
  superMerchantCode: string | null;
  merchantCode: string | null;
  goods: readonly { barcode: string | null; sendcount: number; price: number }[] | null;
}

const weShopGoods2StockInGoods = (lines: WeShopBill["goods"]) =>
  (lines ?? []).map(
    ({ barcode, sendcount, price }) =>
      new StockInGoodsBean({
        goodsBarcode: barcode || null,
        stock: sendcount,
        goodsCostPrice: price,
        amount: sendcount * price,
      }),
  );

/** Gives the user time to read why the stock-in was refused, before the toast of the deletion replaces it. */
const ROLLBACK_DELAY = 2000;
const LOST = { what: "入库", advice: "可能已经成功，请先到自采入库列表核对，不要直接重复操作。" };

/** Saves a micro-shop's bill as a document. A refusal or an unknown outcome has been shown. */
export function weShopStockIn(bill: WeShopBill, supplierId: Id) {
  const { merchantCode } = bill;
  const save = async () => {
    const reply = await Requests.stockInByZQ({
      appId: bill.superMerchantCode,
      merchantCode,
      operationType: SUBMIT,
      supplierId,
      operatorId: loginInfo().operatorId,
      stockInRecordData: linesText(weShopGoods2StockInGoods(bill.goods)),
      remark: `铺易达入库单[${bill.billno}]同步入库`,
    });
    return okOrToastDetail(reply, ONLY_SUCCESS) && (reply.result ?? new StockIn());
  };
  return sendOrLookUp({ ...LOST, send: save });
}

/**
 * Books the saved document into stock, and deletes it again if that is refused. "open": it still exists, and may have been booked.
 */
export async function weShopStockInRecordAudit(record: Stored): Promise<"audited" | "deleted" | "open"> {
  const { state } = await sendOrLookUp({
    ...LOST,
    send: () => audit(record),
    lookUp: async () => (await stockInRecordDetail(record.recordId))?.status === STOCK_IN_STATE.stockedIn,
  });
  if (state !== "refused") return state === "done" ? "audited" : "open";
  await pause(ROLLBACK_DELAY);
  const deletion = await sendOrLookUp({ what: null, send: () => stockInRecordDelete(record) });
  return deletion.state === "done" ? "deleted" : "open";
}
