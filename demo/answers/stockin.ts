import { type Answers, failed, success } from "../answer";
import { goodsOf } from "../data/goods";
import { goodsByBarcode } from "../data/stock";
import { stockIns } from "../data/stock_kinds";
import { amountOf, GONE, goodsFacts, type Line, type Paper } from "../data/stock_papers";
import { supplierOf } from "../data/suppliers";
import { type Params, replyTo, retailPageOf, supplierRecordOf, unsigned } from "../stock_answer";
import { ofStore, sent } from "./goods";

const [SUBMITTED, STOCKED_IN] = [1, 2];

/** The app's own lines name their goods by id, those of a micro-shop bill by barcode. */
const linesOf = ({ merchantCode, stockInRecordData = "[]" }: Params): Line[] =>
  JSON.parse(stockInRecordData).map((line: Params) => ({
    goodsBarcode:
      line.goodsBarcode ?? goodsOf(merchantCode).find(({ goodsId }) => goodsId === line.goodsId)?.goodsBarcode,
    count: line.stock,
    price: line.goodsCostPrice,
    amount: line.amount,
  }));

const headOf = (paper: Paper) => ({
  ...supplierRecordOf(paper),
  updateTime: paper.updateTime,
});

function sentLine(paper: Paper, line: Line) {
  const {
    goodsCategoryName,
    goodsBrandName,
    goodsUnitName,
    goodsPrice: _,
    ...facts
  } = goodsFacts(paper, line.goodsBarcode);
  return {
    ...facts,
    goodsCategory: goodsCategoryName,
    goodsBrand: goodsBrandName,
    goodsUnit: goodsUnitName,
    packageFactor: 1,
    stock: line.count,
    goodsCostPrice: line.price,
    amount: amountOf({ ...paper, lines: [line] }),
  };
}

const save = unsigned((params) => {
  const { appId, merchantCode: store, operatorId, remark } = params;
  const other = supplierOf(params.supplierId)?.supplierCode;
  if (!other) return failed("供应商不存在");
  const paper = stockIns.create({ appId, store, other, state: SUBMITTED, lines: linesOf(params), remark, operatorId });
  return replyTo(paper, "保存成功", ({ id, no }) => ({ id, recordNo: no }));
});

export default {
  "retail retail/stock/in": save,
  "retail retail/stock/inByZQ": save,

  "retail retail/stock/update": unsigned((params) => {
    const other = supplierOf(params.supplierId)?.supplierCode;
    if (!other) return failed("供应商不存在");
    const paper = stockIns.change(params.recordId, { state: SUBMITTED, lines: linesOf(params) });
    if (typeof paper !== "string") Object.assign(paper, { store: params.merchantCode, other });
    return replyTo(paper, "修改成功");
  }),
  "retail retail/stock/audit": unsigned(({ recordId }) =>
    replyTo(stockIns.change(recordId, { state: STOCKED_IN }), "入库成功"),
  ),
  "retail retail/stock/del": unsigned(({ recordId }) =>
    replyTo(stockIns.change(recordId, { state: GONE }), "删除成功"),
  ),

  "retail retail/stock/stockInRecord": unsigned((params) => {
    const { appId, merchantCode: store, recordNo: no, startTime, endTime, status } = params;
    const search = { appId, store, other: supplierOf(params.supplierId)?.supplierCode, no, startTime, endTime };
    const [saveStatusTotal, submitStatusTotal, auditStatusTotal] = ["0", "1", "2"].map(
      (state) => stockIns.search({ ...search, state }).length,
    );
    const rows = stockIns.search({ ...search, state: status }).map(headOf);
    const totalAmount = rows.reduce((sum, { amount }) => sum + amount, 0).toFixed(2);
    const data = { saveStatusTotal, submitStatusTotal, auditStatusTotal, totalAmount };
    return success({ result: { ...retailPageOf(rows, params), data } });
  }),

  "retail retail/stock/stockInRecordDetail": unsigned(({ appId, recordId }) => {
    const paper = stockIns.find(recordId);
    if (!paper || paper.appId !== appId) return failed("单据不存在");
    return success({
      result: { ...headOf(paper), stockInRecordDetailList: paper.lines.map((line) => sentLine(paper, line)) },
    });
  }),

  "retail retail/goods/getAllPackageByBarcode": ofStore((_, { merchantCode, goodsBarcode }, catalogue) => {
    const goods = goodsByBarcode(merchantCode, goodsBarcode);
    return success(goods && { result: { ...sent(goods, catalogue), packageGoodsInfo: goods.packages } });
  }),
} satisfies Answers;
