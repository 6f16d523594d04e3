/*
 * Handles the return of goods to suppliers, either tied to a stock-in document or free. Both kinds
 * are written by write, and later changes of state go through change, which checks the store. For
 * tied returns faultOfBounds limits the counts to what returnableOf allows, at writing and again
 * at auditing. Faults travel as strings until replyTo turns them into answers. The remaining
 * routes read returns and stock-ins and share headOf and factsOf.
 */
import { type Answers, failed, type Question, success } from "../answer";
import { roundStock } from "../data/stock";
import { purchaseReturns, stockIns } from "../data/stock_kinds";
import { amountOf, countOf, goodsFacts, type Line, type Paper } from "../data/stock_papers";
import { supplierOf } from "../data/suppliers";
import { type Params, replyTo, retailPageOf, supplierRecordOf } from "../stock_answer";

// A tied return keeps the id of its stock-in document in `more.stockIn`; a line keeps its remark.

const [DRAFT, SUBMITTED, AUDITED, VOIDED] = [0, 1, 2, 3];
/**
 * A state of stock-in documents, kept apart from the states of returns above although AUDITED has
 * the same number.
 */
const STOCKED_IN = 2;

/**
 * Builds an id from the document and the position of the line: the second line of document 7 is
 * 7002. Ids stay distinct for up to 999 lines. A barcode that occurs twice gets the id of its
 * first line.
 */
const lineId = (stockIn: Paper, barcode: string) =>
  stockIn.id * 1000 + stockIn.lines.findIndex(({ goodsBarcode }) => goodsBarcode === barcode) + 1;
const countIn = ({ lines }: Paper, barcode: string) =>
  lines.find(({ goodsBarcode }) => goodsBarcode === barcode)?.count ?? 0;
const stockInOf = (paper: Paper) => stockIns.find(paper.more.stockIn);

/**
 * Only audited returns count. Drafts and submitted returns reserve nothing, so several of them may
 * claim the same goods until one is audited.
 */
const returnedOf = (stockIn: Paper, barcode: string) =>
  purchaseReturns.all
    .filter(({ state, more }) => state === AUDITED && more.stockIn === stockIn.id)
    .reduce((sum, paper) => sum + countIn(paper, barcode), 0);

/** What was stocked in and has not gone back yet, as far as the store still has it. */
const returnableOf = (stockIn: Paper, barcode: string) =>
  Math.max(
    Math.min(roundStock(countIn(stockIn, barcode) - returnedOf(stockIn, barcode)), goodsFacts(stockIn, barcode).stock),
    0,
  );

/**
 * Names the first line that asks for too much, or gives undefined. With 10 stocked in, 4 returned
 * and 5 in stock the limit is min(6, 5) = 5, so 5 passes and 6 does not. A return without a
 * stock-in document has no such limit.
 */
function faultOfBounds(stockIn: Paper | undefined, lines: Line[]) {
  const over = stockIn && lines.find(({ goodsBarcode, count }) => count > returnableOf(stockIn, goodsBarcode));
  return over && `${goodsFacts(stockIn, over.goodsBarcode).goodsName}退货数量不能大于可退数量`;
}

const headOf = (paper: Paper) => ({ ...supplierRecordOf(paper), remark: paper.remark });

function factsOf(paper: Paper, line: Line) {
  // Some facts are taken out to be sent under other names. The goods' own price is dropped,
  // because the cost price comes from the line.
  const {
    goodsCategoryName,
    goodsBrandName,
    goodsUnitName,
    goodsPrice: _,
    stock,
    ...facts
  } = goodsFacts(paper, line.goodsBarcode);
  return {
    ...facts,
    categoryName: goodsCategoryName,
    goodsUnit: goodsUnitName,
    packageFactor: 1,
    goodsCostPrice: line.price,
    stockCnt: stock,
    remark: line.more?.remark ?? null,
  };
}
/**
 * A copy of the paper with a single line lets amountOf apply the same calculation to a line as to
 * a whole document.
 */
const lineAmount = (paper: Paper, line: Line) => amountOf({ ...paper, lines: [line] });
const numbered = ({ id, no }: Paper) => ({ id, recordNo: no });

/** A return can be changed only for its own store. */
function change(key: unknown, { merchantCode }: Params, changes: { state: number; lines?: Line[] }) {
  const paper = purchaseReturns.find(key);
  // A return of another store gets the same answer as a missing one.
  if (!paper || paper.store !== merchantCode) return "本门店没有该退货单";
  // The bounds are checked again at auditing, since other returns may have been audited or stock
  // sold since the writing. This paper is not audited yet, so its own lines do not count as
  // returned.
  const fault = changes.state === AUDITED && faultOfBounds(stockInOf(paper), paper.lines);
  return fault || purchaseReturns.change(key, changes);
}

/** Makes a return, or writes the one with this id anew. */
function write(id: unknown, params: Params, draft: Pick<Paper, "state" | "lines" | "other" | "more">) {
  const { appId, merchantCode: store, operatorId, reason: remark = null } = params;
  // Only an absent id makes a new return; any other value must name an existing one.
  if (id === undefined) return purchaseReturns.create({ appId, store, operatorId, remark, ...draft });
  const paper = change(id, params, draft);
  // A string is the reason for a refusal and is passed on untouched. Otherwise the supplier and
  // the tie are replaced, while a missing remark keeps the earlier one.
  return typeof paper === "string"
    ? paper
    : Object.assign(paper, { other: draft.other, more: draft.more, remark: remark ?? paper.remark });
}

const writeTied =
  (state: number) =>
  ({ params }: Question) => {
    const stockIn = stockIns.find(params.relationRecordId);
    // The document must be stocked in and belong to the asking store.
    if (stockIn?.state !== STOCKED_IN || stockIn.store !== params.merchantCode) return failed("本门店没有该入库单");
    const lines: Line[] = [];
    for (const { relationStockInId, stock: count, remark } of JSON.parse(params.stockInRecordData ?? "[]")) {
      // The comparison is strict, so the client has to send the id as the number that it was
      // given.
      const line = stockIn.lines.find(({ goodsBarcode }) => lineId(stockIn, goodsBarcode) === relationStockInId);
      if (!line) return failed("入库单中没有该商品");
      // Barcode and price come from the stock-in document and not from the request; the client
      // decides just the count and the remark.
      lines.push({ goodsBarcode: line.goodsBarcode, price: line.price, count, more: { remark } });
    }
    const draft = { state, lines, other: stockIn.other, more: { stockIn: stockIn.id } };
    // write runs only when no fault was found, so a return over the limit is neither created nor
    // changed.
    return replyTo(faultOfBounds(stockIn, lines) ?? write(params.recordId, params, draft), "保存成功", numbered);
  };

/**
 * The first two routes differ in the state that they leave behind: a draft or a submitted return.
 */
export default {
  "retail retail/stock/returnStock": writeTied(DRAFT),
  "retail retail/stock/returnStockUpdate": writeTied(SUBMITTED),
  "retail retail/stock/returnStockAudit": ({ params }) =>
    replyTo(change(params.recordId, params, { state: AUDITED }), "审核成功"),
  "retail retail/stock/voidOrder": ({ params }) =>
    replyTo(change(params.recordId, params, { state: VOIDED }), "作废成功"),

  "retail retail/stock/returnGoodsStock": ({ params }) => {
    const other = supplierOf(params.supplierId)?.supplierCode;
    if (!other) return failed("供应商不存在");
    // `stock` in the request is the count to send back. These lines are tied to no document, so
    // the price is the one that the client names.
    const lines = JSON.parse(params.stockInRecordData ?? "[]").map((line: Params) => ({
      goodsBarcode: line.goodsBarcode,
      count: line.stock,
      price: line.goodsCostPrice,
      more: { remark: line.remark },
    }));
    // The three operation types are numbered as the states that they lead to.
    const paper = write(params.id, params, { state: Number(params.operationType), lines, other, more: {} });
    return replyTo(paper, "操作成功", (stored) => ({ ...headOf(stored), id: stored.id }));
  },

  "retail retail/stock/returnStockRecord": ({ params }) => {
    const {
      appId,
      merchantCode: store,
      supplierCode: other,
      recordNo: no,
      recordStatus: state,
      startTime,
      endTime,
    } = params;
    const rows = purchaseReturns.search({ appId, store, other, no, state, startTime, endTime }).map((paper) => ({
      ...headOf(paper),
      relationRecordNo: stockInOf(paper)?.no ?? null,
      totalGoodsCnt: countOf(paper),
      recordSource: 3,
    }));
    return success({ result: retailPageOf(rows, params) });
  },

  "retail retail/stock/returnStockDetail": ({ params: { appId, recordNo } }) => {
    const paper = purchaseReturns.find(recordNo);
    if (!paper || paper.appId !== appId) return failed("单据不存在");
    const stockIn = stockInOf(paper);
    // The returnable count of a free return is simply the stock of the store, as there is no
    // document to limit it.
    const stockInRecordDetailList = paper.lines.map((line) => ({
      ...factsOf(paper, line),
      relationStockInId: stockIn ? lineId(stockIn, line.goodsBarcode) : null,
      returnStock: line.count,
      returnAmount: lineAmount(paper, line),
      returnStockCnt: stockIn ? returnableOf(stockIn, line.goodsBarcode) : goodsFacts(paper, line.goodsBarcode).stock,
    }));
    // Both fields are null for a free return, so a client can tell the two kinds apart.
    const tie = { relationRecordId: stockIn?.id ?? null, relationRecordNo: stockIn?.no ?? null };
    return success({ result: { ...headOf(paper), ...tie, superMerchantCode: appId, stockInRecordDetailList } });
  },

  "retail retail/returned/listInRecordNo": ({ params }) => {
    const { appId, merchantCode: store, supplierCode: other, recordNo: no, status: state, startTime, endTime } = params;
    // supplierCode is set from the paper's other side, which is where a stock-in document keeps
    // its supplier.
    const rows = stockIns
      .search({ appId, store, other, no, state, startTime, endTime })
      .map((paper) => ({ ...headOf(paper), supplierCode: paper.other }));
    return success({ result: retailPageOf(rows, params) });
  },

  "retail retail/returned/getInRecord": ({ params: { merchantCode, recordId } }) => {
    const stockIn = stockIns.find(recordId);
    if (!stockIn || stockIn.store !== merchantCode) return failed("本门店没有该入库单");
    // The line ids given out here are the ones that writeTied expects back as `relationStockInId`,
    // so both must use lineId.
    const stockInRecordDetailList = stockIn.lines.map((line) => ({
      ...factsOf(stockIn, line),
      stockInId: stockIn.id,
      relationStockInId: lineId(stockIn, line.goodsBarcode),
      stock: line.count,
      amount: lineAmount(stockIn, line),
      returnedStockCnt: returnedOf(stockIn, line.goodsBarcode),
      returnStockCnt: returnableOf(stockIn, line.goodsBarcode),
    }));
    return success({ result: { ...headOf(stockIn), relationRecordId: stockIn.id, stockInRecordDetailList } });
  },
} satisfies Answers;
