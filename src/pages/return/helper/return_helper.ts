import { Goods } from "#/model/goods/goods_list_resp";
import type { Id } from "#/model/record";
import type { ReturnGoodsWrap } from "#/model/return/return_goods_wrap";
import type { ReturnStockInRecord, StockInRecordGoods } from "#/model/return/return_stock_inrecord_resp";
import { RETURN_STATE, type ReturnGoods, type ReturnStockRecordDetail } from "#/model/return/return_stock_record";
import { returnCart } from "#/services/return/return_cart";
import { madeFrom, storedOf } from "#/services/stock/stored_lines";
import { writeJson } from "#/utils/json";

const STATES = new Map<number | null, string>([
  [RETURN_STATE.draft, "待提交"],
  [RETURN_STATE.submitted, "未审核"],
  [RETURN_STATE.audited, "审核通过"],
  [RETURN_STATE.deleted, "删除"],
  [RETURN_STATE.passed, "审核通过"],
  [RETURN_STATE.voided, "已作废"],
]);

export const getStateVal = ({ status }: { status: number | null }) => STATES.get(status) ?? "";

/** It can still be changed, audited and voided. */
export const isOpen = ({ status }: { status: number | null }) =>
  status === RETURN_STATE.draft || status === RETURN_STATE.submitted;

/** The id of the stock-in document that a stored return is tied to. */
export const tieOf = (document?: ReturnStockRecordDetail): Id =>
  document?.relationRecordId === 0 ? null : (document?.relationRecordId ?? null);

// --- making lines -----------------------------------------------------------------------------

export const obtainReturnGoodsWrap = (goods: Goods, more?: Partial<ReturnGoodsWrap>): ReturnGoodsWrap => ({
  goods,
  stock: 0,
  amount: 0,
  remark: "",
  relationStockInId: null,
  ...more,
});

/** How much of a line may be returned. If the backend gives no limit, the app sets none. */
export const returnableOf = ({ goods }: ReturnGoodsWrap) => goods.stock ?? Number.POSITIVE_INFINITY;

/** A stored line keeps its stored amount, if it has one. */
function storedLine(line: ReturnGoods | StockInRecordGoods, stock: number, amount: number | null, remark = "") {
  const { goodsId, goodsCode, goodsBarcode, goodsName, goodsBrandId, goodsUnitId, goodsUnit, packageFactor } = line;
  const goods = new Goods({
    ...{ goodsId, goodsCode, goodsBarcode, goodsName, goodsBrandId, goodsUnitId, goodsUnit, packageFactor },
    categoryId: line.goodsCategoryId,
    goodsCostPrice: line.goodsCostPrice ?? 0,
    stock: line.returnStockCnt,
  });
  const priced = returnCart.priced(
    obtainReturnGoodsWrap(goods, { stock, remark, relationStockInId: line.relationStockInId }),
  );
  return { ...priced, amount: amount ?? priced.amount };
}

export function linesOfDocument({ stockInRecordDetailList: stored }: ReturnStockRecordDetail) {
  const lines = stored.map((line) => storedLine(line, line.returnStock ?? 0, line.returnAmount, line.remark ?? ""));
  return madeFrom(lines, stored);
}

/** Each starts with what was stocked in, or with what can still be returned where that is less. */
export const linesOfStockIn = (stockIn: ReturnStockInRecord) =>
  stockIn.stockInRecordDetailList.map((line) => {
    const count = Math.max(Math.min(line.stock, line.returnStockCnt ?? line.stock), 0);
    return storedLine(line, count, count === line.stock ? line.amount : null);
  });

// --- lines as the requests carry them ---------------------------------------------------------

const listText = (lines: readonly object[]) => (lines.length === 0 ? "" : `[${lines.map(writeJson).join(", ")}]`);

const goodsKeys = (goods: Goods | ReturnGoods, goodsCategoryId: Id) => ({
  goodsId: goods.goodsId,
  goodsCode: goods.goodsCode,
  goodsBarcode: goods.goodsBarcode,
  goodsName: goods.goodsName,
  goodsCostPrice: goods.goodsCostPrice,
  goodsCategoryId,
  goodsBrandId: goods.goodsBrandId,
  goodsUnitId: goods.goodsUnitId,
  packageFactor: goods.packageFactor,
});

/** What a stored line came without, it goes back without, until it is changed: 0 would be booked. */
function cameWithout(line: ReturnGoodsWrap) {
  const { returnStock, returnAmount, goodsCostPrice } = storedOf<ReturnGoods>(line) ?? {};
  const isPartial = returnStock === null || goodsCostPrice === null;
  return isPartial ? { goodsCostPrice, amount: returnAmount, stock: returnStock } : {};
}

/** The lines of an untied return. */
export const obtainRequestGoodsVal = (lines: readonly ReturnGoodsWrap[]) =>
  listText(
    lines.map((line) => {
      const { goods, amount, stock, remark } = line;
      return { ...goodsKeys(goods, goods.categoryId), amount, stock, remark, ...cameWithout(line) };
    }),
  );

/** The lines of a tied return. */
export const createRequestGoods = (lines: readonly ReturnGoodsWrap[]) =>
  listText(
    lines.map((line) => {
      const { relationStockInId, amount, stock, remark } = { ...line, ...cameWithout(line) };
      return { relationStockInId, untaxedAmount: null, inputTaxRate: null, amount, stock, remark };
    }),
  );

/** The lines of a saved untied return, as they were received. */
export const obtainDetailsGoodsVal = (lines: readonly ReturnGoods[]) =>
  listText(
    lines.map((line) => ({
      ...goodsKeys(line, line.goodsCategoryId),
      amount: line.returnAmount,
      stock: line.returnStock,
      remark: line.remark,
    })),
  );
