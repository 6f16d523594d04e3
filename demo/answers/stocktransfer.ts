import { type Answers, failed, success } from "../answer";
import { catalogueOf } from "../data/goods";
import { goodsByBarcode } from "../data/stock";
import { transfers } from "../data/stock_kinds";
import { amountOf, countOf, goodsFacts, type Line, type Paper } from "../data/stock_papers";
import { type Params, partiesOf, replyTo, retailPageOf, unsigned } from "../stock_answer";
import { inCategory, ofStore, sent } from "./goods";

// From its dispatch on, a paper's lines are what has left the sender; `more.asked` keeps what was asked for.

const [DRAFT, SUBMITTED, TO_DISPATCH, TO_RECEIVE, COMPLETED, REJECTED, VOIDED] = [0, 1, 2, 3, 4, 5, 6];
const [BETWEEN, WITHIN] = [0, 1];
const WRONG_STATE = "单据当前状态不能进行此操作";

/** Goods move at the sender's cost. */
const linesOf = (json: string | undefined, sender: string, count: "purchaseStock" | "deliveryStock"): Line[] =>
  JSON.parse(json ?? "[]").map((line: Params) => ({
    goodsBarcode: line.goodsBarcode,
    count: line[count],
    price: goodsByBarcode(sender, line.goodsBarcode)?.goodsCostPrice ?? 0,
  }));

const askedOf = (paper: Paper): Line[] => paper.more.asked ?? paper.lines;
const numbered = ({ no, state }: Paper) => ({ transferNo: no, status: state });

const headOf = (paper: Paper) => ({
  ...partiesOf(paper),
  ...numbered(paper),
  transferType: paper.more.transferType,
  orderAmount: amountOf(paper),
  createTime: paper.createTime,
  updateTime: paper.updateTime,
});

/** The goods as the sender has them, with what the receiver has left. */
const factsOf = (appId: string, sender: string, receiver: string, barcode: string) => ({
  ...goodsFacts({ appId, store: sender }, barcode),
  packageFactor: 1,
  askStock: goodsByBarcode(receiver, barcode)?.stock ?? 0,
});

function sentLine(paper: Paper, asked: Line) {
  const { stock, goodsPrice: _, ...facts } = factsOf(paper.appId, paper.other!, paper.store, asked.goodsBarcode);
  const count = paper.lines.find(({ goodsBarcode }) => goodsBarcode === asked.goodsBarcode)?.count ?? 0;
  return {
    ...facts,
    transferNo: paper.no,
    status: 0,
    purchaseStock: asked.count,
    deliveryStock: paper.state === TO_RECEIVE || paper.state === COMPLETED ? count : null,
    goodsStock: stock,
    goodsCostPrice: asked.price,
    totalAmount: amountOf({ ...paper, lines: [{ ...asked, count }] }),
  };
}

/** Answers for a stored transfer. */
const ofTransfer = (answer: (paper: Paper, params: Params) => unknown) =>
  unsigned((params) => {
    const paper = transfers.find(params.transferNo);
    return paper && paper.appId === params.appId ? answer(paper, params) : failed("调拨单不存在");
  });

function save(params: Params): Paper | string {
  const { appId, merchantCode: store, supplierCode: other, transferNo, operatorId, remark } = params;
  const [state, transferType] = [Number(params.status), Number(params.transferType)];
  if (state === VOIDED) return transfers.change(transferNo, { state });
  if (state !== DRAFT && state !== SUBMITTED) return WRONG_STATE;
  if (!catalogueOf(appId)?.stores.has(other)) return "发货机构不存在";
  if (transferType === BETWEEN && store === other) return "店间调拨的要货机构和发货机构不能相同";
  if (transferType === WITHIN && store !== other) return "店内调拨的要货机构和发货机构必须相同";
  const lines = linesOf(params.transferRecordData, other, "purchaseStock");
  if (!transferNo)
    return transfers.create({ appId, store, other, state, lines, remark, operatorId, more: { transferType } });
  const paper = transfers.change(transferNo, { state, lines });
  if (typeof paper === "string") return paper;
  return Object.assign(paper, { store, other, remark: remark ?? paper.remark, more: { transferType } });
}

export default {
  "retail retail/transfer/getTransferRecordList": unsigned((params) => {
    const { appId, loginMerchantCode: own, transferNo: no, status: state, startTime, endTime } = params;
    const rows = transfers
      .search({ appId, no, state, startTime, endTime })
      .filter(({ store, other }) => !own || own === store || own === other);
    return success({ result: retailPageOf(rows.map(headOf), params) });
  }),

  "retail retail/transfer/getTransferDetails": ofTransfer((paper) =>
    success({
      result: {
        ...headOf(paper),
        operatorId: paper.operatorId,
        operatorName: paper.operatorName,
        remark: paper.remark,
        totalNumber: countOf(paper),
        shopGoodsTransferDetailsResponseList: askedOf(paper).map((line) => sentLine(paper, line)),
      },
    }),
  ),

  "retail retail/transfer/saveTransferRecord": unsigned((params) => replyTo(save(params), "保存成功", numbered)),

  "retail retail/transfer/auditTransferRecord": ofTransfer((paper, { status }) => {
    if (paper.state !== SUBMITTED || ![TO_DISPATCH, REJECTED].includes(Number(status))) return failed(WRONG_STATE);
    const approved = paper.more.transferType === WITHIN ? COMPLETED : TO_DISPATCH;
    const state = Number(status) === REJECTED ? REJECTED : approved;
    return replyTo(transfers.change(paper.no, { state }), "审核成功", numbered);
  }),

  "retail retail/transfer/confirmDeliveryTransferRecord": ofTransfer((paper, { transferRecordData }) => {
    const asked = paper.lines;
    const lines = linesOf(transferRecordData, paper.other!, "deliveryStock").filter(({ count }) => count !== 0);
    if (lines.length === 0) return failed("出库数量不能全部为0");
    const dispatched = transfers.change(paper.no, { state: TO_RECEIVE, lines });
    if (typeof dispatched !== "string") paper.more.asked = asked;
    return replyTo(dispatched, "调出成功");
  }),

  "retail retail/transfer/confirmReceiptTransferRecord": ofTransfer((paper, { transferRecordDate }) => {
    if (paper.state !== TO_RECEIVE) return failed(WRONG_STATE);
    if (!transferRecordDate) return failed("调拨商品不能为空");
    return replyTo(transfers.change(paper.no, { state: COMPLETED }), "调入成功");
  }),

  "retail retail/goods/getMerchantAndSupplierByGoods": ofStore((_, params, catalogue) => {
    const offered = catalogue.stores.get(params.supplierCode);
    if (!offered) return failed("发货机构不存在");
    const rows = inCategory(offered, catalogue, params.categoryId)
      .filter(({ goodsBarcode }) => goodsByBarcode(params.merchantCode, goodsBarcode))
      .map((goods) => sent(goods, catalogue));
    return success({ result: retailPageOf(rows, params) });
  }),

  "retail retail/goods/getStockTransferGoodsMessage": unsigned(({ appId, goodsJsonData = "[]" }) => {
    const result = JSON.parse(goodsJsonData).flatMap(({ merchantCode, supplierCode, goodsBarcode }: Params) => {
      const goods = goodsByBarcode(supplierCode, goodsBarcode);
      if (!goods || goods.goodsBarcode !== goodsBarcode) return [];
      const facts = factsOf(appId, supplierCode, merchantCode, goodsBarcode);
      return [{ ...facts, goodsStatus: goods.goodsStatus, askStock: String(facts.askStock) }];
    });
    return success({ result });
  }),
} satisfies Answers;
