import { cents } from "#/utils/money";
import { type Answers, failed, type Question, success } from "../answer";
import type { Account } from "../data/accounts";
import {
  addServiceOrder,
  SERVICES,
  type ServiceOrder,
  serviceOrderOfTrade,
  serviceOrdersOf,
} from "../data/service_orders";
import { timeText } from "../data/stock";

const serviceOf = (id: unknown) => SERVICES.find((one) => one.id === id);

const listed = ({ orderNo, goods, count, amount, time, isPaid }: ServiceOrder) => ({
  order_no: orderNo,
  total_amt: amount,
  real_amt: amount,
  status: isPaid ? 1 : 0,
  gmt_created: timeText(time),
  order_details: [
    {
      order_no: orderNo,
      goods_id: goods.id,
      goods_name: goods.goods_name,
      goods_pic: goods.goods_picture,
      goods_qty: count,
    },
  ],
});

/** Each gives the fields of its reply's body, or the text of a refusal. */
const services: Record<string, (body: Question["params"], account: Account) => object | string> = {
  "agent.query": () => ({
    info: { id: 31, agentName: "厦门鹭岛商服", mobile: "13606001234", idCardNumber: "never-show-id-card" },
  }),

  "goods.getgoodsdetail": ({ id }) => serviceOf(id) ?? "商品不存在",

  "order.createorder"(body, { merchant }) {
    if (typeof body.goods !== "string") return "商品参数格式错误";
    const [line] = JSON.parse(body.goods);
    const goods = serviceOf(line?.goods_id);
    if (!goods) return "商品不存在";
    if (goods.pay_type !== 3) return "该服务请联系服务商购买";
    if (!Number.isInteger(line.goods_qty) || line.goods_qty < 1) return "购买数量不能为0";
    const due = (cents(goods.sale_price) * line.goods_qty) / 100;
    if ([line.total_amt, body.total_amt, body.real_amt].some((amount) => amount !== due)) return "订单金额不正确";
    const { orderNo, amount } = addServiceOrder(merchant.merchantCode, goods, line.goods_qty);
    return { order_no: orderNo, total_amt: amount, real_amt: amount };
  },

  "order.goPayment"(body, { merchant, appId }) {
    const order = serviceOrdersOf(merchant.merchantCode).find(({ orderNo }) => orderNo === body.order_no);
    if (!order) return "订单不存在";
    if (order.isPaid) return "订单已支付";
    if (body.total_amount !== order.amount) return "订单金额不正确";
    return {
      core_merchant_no: appId,
      merchant_no: merchant.merchantCode,
      order_amt: order.amount.toFixed(2),
      out_trade_no_waqjhzf: order.tradeNo,
      shop_app_key: "never-show-shop-key",
      partner_key: "never-show-partner-key",
    };
  },

  "order.orderList": ({ page_size }, { merchant }) => ({
    page_size,
    orders: serviceOrdersOf(merchant.merchantCode).slice(0, page_size).map(listed),
  }),
};

export default {
  "gateway eps/base/gateway.in": ({ params: { head, body }, account }) => {
    const result = services[head.service]?.(body, account) ?? "服务不存在";
    return {
      head: { service: head.service },
      body:
        typeof result === "string"
          ? { service_status: "F", service_error_message: result, success: false }
          : { service_status: "S", ...result, success: true },
    };
  },

  "open jspay": {
    signedWith: "clientKey",
    answer({ params, origin }) {
      const order = serviceOrderOfTrade(params.outTradeNo);
      if (!order) return failed("订单不存在");
      if (order.isPaid) return failed("订单已支付");
      if (Number(params.totalAmount) !== order.amount) return failed("订单金额不正确");
      return success({ url: `${origin}/backend/pages/cashier/${order.tradeNo}` });
    },
  },
} satisfies Answers;
