import { type Answers, failed, success } from "../answer";
import { inPieces, inUnits, merchantTypeOf, purchaseUnitOf } from "../data/purchase";
import { deliveries, purchaseOrders } from "../data/stock_kinds";
import { amountOf, countOf, GONE, goodsFacts, type Line, type Paper } from "../data/stock_papers";
import { supplierOf } from "../data/suppliers";
import { type Params, partiesOf, replyTo, retailPageOf, unsigned } from "../stock_answer";

const ORDER = { toShip: 2, shipped: 6 };
const [TO_SHIP, SHIPPED] = [4, 0];

const sidesOf = (paper: Paper) => ({
  ...partiesOf(paper),
  operatorId: paper.operatorId,
  operatorName: paper.operatorName,
  status: paper.state,
  remark: paper.remark,
});

const orderHeadOf = (order: Paper) => ({
  ...sidesOf(order),
  recordNo: order.no,
  supplierId: supplierOf(order.other)?.supplierId ?? null,
  supplierMerchantType: merchantTypeOf(order.other),
  amount: amountOf(order),
  depositAmt: order.more.deposit ?? 0,
  createTime: order.createTime,
});

/** What the lines of an order and of a delivery have in common. */
function factsOf(paper: Paper, line: Line) {
  const { count, price, amount, purchaseFactor, ...unit } = inUnits(paper.store, line);
  const goods = goodsFacts(paper, line.goodsBarcode);
  const goodsName = purchaseUnitOf(paper.store, line.goodsBarcode)?.packageName ?? goods.goodsName;
  return {
    count,
    price,
    amount,
    facts: { ...goods, ...unit, goodsName, goodsType: 0, purchaseFactor: String(purchaseFactor) },
  };
}

function orderLineOf(order: Paper, line: Line) {
  const { count, price, amount, facts } = factsOf(order, line);
  return { ...facts, purchaseCnt: count, purchaseQuantity: count, purchasePrice: price, purchaseAmt: amount };
}

function deliveryLineOf(delivery: Paper, line: Line) {
  const { count, price, amount, facts } = factsOf(delivery, line);
  const ordered = purchaseOrders
    .find(delivery.more.orderNo)
    ?.lines.find(({ goodsBarcode }) => goodsBarcode === line.goodsBarcode);
  return {
    ...facts,
    deliveryOrderNo: delivery.no,
    brandName: facts.goodsBrandName,
    purchaseQuantity: ordered ? inUnits(delivery.store, ordered).count : null,
    deliveryQuantity: count,
    amount: price,
    orderAmount: amount,
    totalPurchasePrice: amount,
  };
}

interface SentLine {
  goodsBarcode: string;
  stockOutCnt: number;
  purchasePrice: number | null;
}

function review({
  appId,
  recordId,
  recordNo,
  isChangeStock: action,
  operatorId,
  remark,
  stockInRecordData = "[]",
}: Params) {
  if (action === "D") return deliveries.change(recordNo, { state: GONE });
  if (!["N", "Y", "S"].includes(action)) return "操作类型有误";
  const order = purchaseOrders.find(recordId);
  if (!order || order.appId !== appId) return "采购单不存在";
  if (order.state !== ORDER.toShip) return "该采购单不是待发货状态";
  const { store, other } = order;
  const lines = JSON.parse(stockInRecordData).map((line: SentLine) =>
    inPieces(store, line.goodsBarcode, line.stockOutCnt, line.purchasePrice),
  );
  const state = action === "S" ? SHIPPED : TO_SHIP;
  const paper = recordNo
    ? deliveries.change(recordNo, { state, lines })
    : deliveries.create({ appId, store, other, state, lines, remark, operatorId, more: { orderNo: order.no } });
  if (typeof paper !== "string" && state === SHIPPED) purchaseOrders.change(order.no, { state: ORDER.shipped });
  return paper;
}

export default {
  "retail retail/distribution/reviewDelivery": unsigned((params) =>
    replyTo(review(params), "操作成功", ({ no, operatorName, createTime }) => [
      { deliveryOrderNo: no, operatorName, createDate: createTime },
    ]),
  ),

  "retail retail/delivery/selectGoodsDeliver": unsigned((params) => {
    const { appId, supplierCode: other, deliveryOrderNo: no, status: state, startTime, endTime } = params;
    const rows = deliveries.search({ appId, other, no, state, startTime, endTime }).map((paper) => ({
      ...sidesOf(paper),
      deliveryOrderNo: paper.no,
      recordNo: paper.more.orderNo,
      totalAmount: amountOf(paper),
      totalStockOutCnt: countOf(paper),
      createDate: paper.createTime,
      updateDate: paper.updateTime,
    }));
    return success({ result: retailPageOf(rows, params) });
  }),
  "retail retail/delivery/getGoodsDeliverDetail": unsigned(({ appId, deliveryOrderNo }) => {
    const paper = deliveries.find(deliveryOrderNo);
    if (!paper || paper.appId !== appId) return failed("单据不存在");
    return success({ result: { list: paper.lines.map((line) => deliveryLineOf(paper, line)) } });
  }),

  "retail retail/procurement/selectStockOrder": unsigned((params) => {
    const { appId, supplierCode: other, recordNo: no } = params;
    const rows = purchaseOrders.search({ appId, other, no, state: String(ORDER.toShip) }).map(orderHeadOf);
    return success({ result: retailPageOf(rows, params) });
  }),
  "retail retail/procurement/getStockOrderDetails": unsigned(({ appId, recordNo }) => {
    const order = purchaseOrders.find(recordNo);
    if (!order || order.appId !== appId) return failed("采购单不存在");
    return success({ result: { ...orderHeadOf(order), list: order.lines.map((line) => orderLineOf(order, line)) } });
  }),
} satisfies Answers;
