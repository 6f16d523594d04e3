/*
 * Sends the service market's requests and turns each refusal into a toast and a null result, so
 * callers need only test for null. Ordering is a chain of three requests: create the order, ask
 * for its payment data, then fetch a link, each using the reply before it.
 */
import * as Requests from "#/api/network/requests/service_market";
import { ONLY_S, ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { cateringInfo } from "#/global";
import type { Id } from "#/model/record";
import { AgentInfo } from "#/model/service_market/service_goods";
import type { PayGoods } from "#/model/service_market/service_order";
import { toast } from "#/overlay/toast";
import { getOrderNo22 } from "#/services/common_util";
import { sendOrLookUp } from "#/services/lost_answer";
import { writeJson } from "#/utils/json";

/** Every order of the app has this type, whatever its goods. */
const SERVICE_TYPE = 1;
/**
 * The link is requested for five minutes.
 */
const LINK_SECONDS = 300;

export async function getGoodsDetail(id: Id) {
  const reply = await Requests.getServiceGoodsDetail({ id });
  return okOrToast(reply, ONLY_S) ? reply : null;
}

export async function getAgent() {
  const reply = await Requests.getServiceAgentQuery();
  // A successful reply without an agent gives an empty `AgentInfo`, which keeps null for failures
  // alone.
  return okOrToast(reply, ONLY_S) ? (reply.info ?? new AgentInfo()) : null;
}

/** The gateway does not page: these are the latest 500. */
export async function getOrders() {
  const reply = await Requests.getServiceOrderList({ page_size: 500, service_type: SERVICE_TYPE });
  return okOrToast(reply, ONLY_S) ? (reply.orders ?? []) : null;
}

async function createOrder(line: PayGoods) {
  const reply = await Requests.getServiceCreateOrder({
    total_amt: line.totalAmt,
    service_type: SERVICE_TYPE,
    real_amt: line.totalAmt,
    goods: writeJson([line.toJson()]),
  });
  // False after a refusal, which `okOrToast` has already shown.
  return okOrToast(reply, ONLY_S) && reply;
}

/** Makes an unpaid order and gives the link that pays it; null after a failure that has been shown. */
export async function orderForLink(line: PayGoods) {
  const order = await sendOrLookUp({
    what: "下单",
    advice: "可能已生成一笔未支付的订单，没有扣款。",
    send: () => createOrder(line),
  });
  // Any state but "done" ends here, since the next request needs the number of the new order.
  if (order.state !== "done") return null;

  // Number and amount are taken from the reply, not from `line`, so the payment matches the order
  // as the backend recorded it.
  const payment = await Requests.getServiceOrderGoPayment({
    order_no: order.value.orderNo,
    total_amount: order.value.totalAmt,
    service_type: SERVICE_TYPE,
  });
  if (!okOrToast(payment, ONLY_S)) return null;

  // This endpoint reports success as "SUCCESS", unlike the "S" of the two requests before it.
  const link = await Requests.requestJsPay({
    appId: payment.coreMerchantNo,
    merchantCode: payment.merchantNo,
    random: getOrderNo22(),
    outTradeNo: payment.outTradeNoWaqjhzf,
    key: cateringInfo().clientKey,
    totalAmount: payment.orderAmt,
    expireSeconds: LINK_SECONDS,
  });
  if (!okOrToast(link, ONLY_SUCCESS)) return null;
  if (!link.url) toast("未获取到支付二维码，请重试");
  // An empty link also becomes null, so the caller's test for a link covers both.
  return link.url || null;
}
