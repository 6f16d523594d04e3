import { type Answers, failed, ok, refused, success } from "../answer";
import { type Account, storesOf } from "../data/accounts";
import { findMallOrder } from "../data/mall_orders";
import { printersOf } from "../data/printers";
import { showPaper } from "../panel/panel";
import { cloudTicket } from "../panel/paper";

function mallOrderOf(account: Account, orderNo: string) {
  const order = findMallOrder(orderNo);
  return order && storesOf(account)?.includes(order.merchantCode) ? order : undefined;
}

export default {
  "catering print/list": ({ account, params }) => {
    const stores = storesOf(account, params.merchant_code);
    if (!stores) return refused("门店不存在");
    const list = stores.flatMap(printersOf).filter(({ type }) => type === params.type);
    return ok({ page: 1, limit: list.length, total_page: 1, total_count: list.length, list });
  },

  "open fillPrintTicket": ({ account, params }) => {
    if (!params.orderNo) return failed("订单号不能为空");
    const { merchant, operatorName } = account;
    showPaper(
      "云打印机",
      cloudTicket(params.refundNo ? "退款单" : "收款单", [
        ["门店", merchant.merchantName],
        ["退款单号", params.refundNo],
        ["订单号", params.orderNo],
        ["退款金额", params.refundAmount],
        ["操作员", operatorName],
      ]),
    );
    return success();
  },

  "mall api/order/details": ({ account, params }) => {
    const order = mallOrderOf(account, params.orderNo);
    return order ? success({ result: order }) : failed("订单不存在");
  },

  "mall api/order/supplementPrint": ({ account, params }) => {
    const order = mallOrderOf(account, params.orderNo);
    if (!order) return failed("订单不存在");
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
  },
} satisfies Answers;
