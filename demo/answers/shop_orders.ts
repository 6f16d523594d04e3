import { cents } from "#/utils/money";
import { type Answers, failed, type Question, success } from "../answer";
import { storesOf } from "../data/accounts";
import {
  AWAITS_APPROVAL,
  callRider,
  type MallLine,
  type MallOrder,
  mallOrdersOf,
  refundLines,
  STATE,
} from "../data/mall_orders";
import { showPaper } from "../panel/panel";
import { cloudTicket } from "../panel/paper";

type Params = Question["params"];

const ordersFor = ({ account, params }: Question) => mallOrdersOf(storesOf(account, params.merchantCode) ?? []);

/** An answer about the order that the request names. */
const about = (answer: (order: MallOrder, params: Params, question: Question) => unknown) => (question: Question) => {
  const order = ordersFor(question).find(({ orderNo }) => orderNo === question.params.orderNo);
  return order ? answer(order, question.params, question) : failed("订单不存在");
};

const WRONG_STATE = "订单状态已变更，请刷新";

function move(order: MallOrder, steps: Record<number, number>, msg = "成功") {
  const next = steps[order.orderAndDeliveryCode];
  if (next === undefined) return failed(WRONG_STATE);
  order.orderAndDeliveryCode = next;
  return success({ msg });
}

/** By typeNum. */
const STAGES: Record<string, (code: number) => boolean> = {
  3: (code) => code >= 101 && code <= 403,
  4: (code) => code === STATE.done,
  5: (code) => code === STATE.applied,
  6: (code) => code === STATE.refunded,
};

const CHANNELS = [
  { deliveryType: 0, deliveryId: "SJZPS" },
  { deliveryType: 2, deliveryId: "MTPS" },
  { deliveryType: 2, deliveryId: "DADA" },
  { deliveryType: 2, deliveryId: "SFTC" },
];

const handOver = about((order, { deliverType, deliverTypeDetail }) => {
  const channel = CHANNELS.find(
    (one) => one.deliveryId === deliverTypeDetail && String(one.deliveryType) === deliverType,
  );
  if (!channel) return failed("配送方式不存在");
  if (![202, 207, 208, 403].includes(order.orderAndDeliveryCode)) return failed(WRONG_STATE);
  order.deliveryTypeDetail = channel.deliveryId;
  if (channel.deliveryId === "SJZPS") order.orderAndDeliveryCode = 402;
  else callRider(order);
  return success();
});

/** What was asked under each refund number that went through. */
const refunds = new Map<string, string>();

function refund(order: MallOrder, params: Params) {
  const isApplied = order.refundStatus === AWAITS_APPROVAL;
  if ((params.verifyStatus === "2" || params.operateType === "2") !== isApplied) {
    return failed(isApplied ? "请先处理顾客的退款申请" : "没有待审批的退款申请");
  }
  if (params.verifyStatus === "2") {
    Object.assign(order, {
      orderAndDeliveryCode: STATE.done,
      refundStatus: 3,
      refundApprovalOrderMallGoodsList: undefined,
    });
    return success();
  }
  const amount = Number(params.refundAmount);
  if (!(amount > 0)) return failed("退款金额必须大于0");
  if (cents(amount) > cents(order.receiptAmount) - cents(order.refundAmount)) return failed("退款金额超过可退金额");
  // An approval names no goods. With all that is left of the payment, it cancels the order.
  const isAll = cents(amount) === cents(order.receiptAmount) - cents(order.refundAmount);
  const approved = isAll ? order.goodsList : (order.refundApprovalOrderMallGoodsList ?? []);
  const asked: { goodsOrderId: unknown; refundQuantity: unknown }[] = isApplied
    ? approved.map((line) => ({ ...line, refundQuantity: line.surplusQuantity }))
    : JSON.parse(params.refundGoodsInfo ?? "[]");
  const counts = new Map<MallLine, number>();
  for (const { goodsOrderId, refundQuantity } of asked) {
    const line = order.goodsList.find((one) => one.goodsOrderId === Number(goodsOrderId));
    if (!line || !(Number(refundQuantity) <= line.surplusQuantity)) return failed("退货数量超过可退数量");
    counts.set(line, Number(refundQuantity));
  }
  refundLines(order, counts, amount);
  return success();
}

export default {
  "mall api/order/listByApp": (question) => {
    const { typeNum, deliveryType, orderNo = "", billBeginTime, billEndTime, pageNumber, pageSize } = question.params;
    const isInStage = STAGES[typeNum];
    if (!isInStage || !billBeginTime || !billEndTime) return failed("参数错误");
    const found = ordersFor(question).filter(
      (order) =>
        isInStage(order.orderAndDeliveryCode) &&
        (deliveryType === undefined || String(order.deliveryType) === deliveryType) &&
        order.orderNo.includes(orderNo) &&
        order.createTime >= billBeginTime &&
        order.createTime <= billEndTime,
    );
    const orderDetails = found
      .slice((pageNumber - 1) * pageSize, pageNumber * pageSize)
      .map(({ goodsList, ...order }) => ({ ...order, orderMallGoodsList: goodsList }));
    const totalPage = Math.ceil(found.length / pageSize);
    return success({ result: { totalPage, totalCount: found.length, pageNumber: Number(pageNumber), orderDetails } });
  },

  "mall api/order/details": about((order) => success({ result: order })),

  "mall api/order/supplementPrint": about((order, _, { account }) => {
    showPaper(
      "云打印机",
      cloudTicket("商城订单", [
        ["门店", account.merchant.merchantName],
        ["单号", order.orderNo],
        ["商品", order.goodsList.map(({ goodsName, goodsQuantity }) => `${goodsName}×${goodsQuantity}`).join("，")],
        ["实收", `￥${order.receiptAmount}`],
      ]),
    );
    return success();
  }),

  "mall api/order/delivery/order/receiving": about((order) =>
    move(order, { 103: 101, 201: 202, 401: 402 }, "接单成功"),
  ),
  "mall api/order/delivery/bindDelivery": () => success({ result: CHANNELS }),
  "mall api/order/delivery/manual/receiving": handOver,
  "mall api/order/delivery/reOrder/receiving": handOver,
  "mall api/order/delivery/cancelOrder": about((order) => move(order, { 203: 208 })),

  "mall api/order/delivery/updateStatus": about((order, { deliveryStatus, fetchCode, operatorName, operatorTime }) => {
    if (deliveryStatus !== "4") return failed("参数错误");
    if (![101, 102].includes(order.orderAndDeliveryCode)) return move(order, { 402: STATE.done });
    if (fetchCode !== order.fetchCode) return failed("取货码不正确");
    Object.assign(order, { orderAndDeliveryCode: STATE.done, operatorName, operatorTime });
    return success();
  }),

  "mall api/order/refund": about((order, params) => {
    const { refundNo, verifyStatus, refundAmount, refundGoodsInfo } = params;
    if (!refundNo || !["1", "2"].includes(verifyStatus)) return failed("参数错误");
    const content = [order.orderNo, verifyStatus, refundAmount, refundGoodsInfo].join();
    if (refunds.has(refundNo)) return refunds.get(refundNo) === content ? success() : failed("退款单号重复");
    const reply = refund(order, params);
    if (reply.code === "SUCCESS") refunds.set(refundNo, content);
    return reply;
  }),
} satisfies Answers;
