import { type Answers, failed, success } from "../answer";
import { adjustments } from "../data/stock_kinds";
import { amountOf, GONE, goodsFacts, type Line, type Paper } from "../data/stock_papers";
import { type Params, recordOf, replyTo, retailPageOf, unsigned } from "../stock_answer";

const [SUBMITTED, AUDITED] = [1, 2];

const headOf = (paper: Paper) => ({
  ...recordOf(paper),
  adjustmentType: paper.more.adjustmentType,
  recordType: paper.more.recordType,
});

function sentLine(paper: Paper, line: Line) {
  const { goodsId, goodsCode, goodsBarcode, goodsName, goodsUnitName, goodsCategoryId, stock } = goodsFacts(
    paper,
    line.goodsBarcode,
  );
  return {
    recordNo: paper.no,
    goodsId,
    goodsCode,
    goodsBarcode,
    goodsName,
    goodsUnit: goodsUnitName,
    goodsCategoryId,
    packageFactor: 1,
    stock: line.count,
    goodsCostPrice: line.price,
    amount: amountOf({ ...paper, lines: [line] }),
    merchantStock: stock,
    recordType: paper.more.recordType,
  };
}

function save(params: Params) {
  const { superMerchantCode: appId, merchantCode: store, recordId, operatorId, remark } = params;
  if (!/^[0-3]$/.test(params.adjustmentType) || !/^[01]$/.test(params.recordType)) return "调整类型有误";
  const more = { adjustmentType: Number(params.adjustmentType), recordType: Number(params.recordType) };
  const lines: Line[] = JSON.parse(params.stockInRecordData ?? "[]").map((line: Params) => ({
    goodsBarcode: line.goodsBarcode,
    count: line.stock,
    price: line.goodsCostPrice,
    amount: line.amount,
  }));
  if (!recordId) return adjustments.create({ appId, store, state: SUBMITTED, lines, remark, operatorId, more });
  const paper = adjustments.change(recordId, { state: SUBMITTED, lines });
  return typeof paper === "string" ? paper : Object.assign(paper, { store, more });
}

/** By "revisionType". */
const REVISIONS: Record<string, (params: Params) => Paper | string> = {
  1: save,
  2: ({ recordId }) => adjustments.change(recordId, { state: AUDITED }),
  3: ({ recordId }) => adjustments.change(recordId, { state: GONE }),
};

export default {
  "retail retail/stock/saveRevisionStockOrder": unsigned((params) =>
    replyTo(
      REVISIONS[params.revisionType]?.(params) ?? "操作类型有误",
      "操作成功",
      ({ id, no, appId, store, more }) => ({
        result: { id, recordNo: no, superMerchantCode: appId, merchantCode: store, ...more },
      }),
    ),
  ),

  "retail retail/stock/getRevisionStockOrder": unsigned((params) => {
    const {
      appId,
      merchantCode: store,
      recordNo: no,
      startTime,
      endTime,
      operationType: state,
      adjustmentType,
    } = params;
    const rows = adjustments
      .search({ appId, store, no, startTime, endTime, state })
      .filter(({ more }) => !adjustmentType || more.adjustmentType === Number(adjustmentType))
      .map((paper) => ({ ...headOf(paper), amount: amountOf(paper), remark: paper.remark }));
    return success({ result: retailPageOf(rows, params) });
  }),

  "retail retail/stock/getRevisionStockOrderDetail": unsigned(({ superMerchantCode, recordNo }) => {
    const paper = adjustments.find(recordNo);
    if (!paper || paper.appId !== superMerchantCode) return failed("单据不存在");
    return success({ result: { items: paper.lines.map((line) => sentLine(paper, line)), data: headOf(paper) } });
  }),
} satisfies Answers;
