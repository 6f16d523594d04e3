import { type Answers, failed, ok, refused, success } from "../answer";
import { storesOf } from "../data/accounts";
import { printersOf } from "../data/printers";
import { showPaper } from "../panel/panel";
import { cloudTicket } from "../panel/paper";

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
} satisfies Answers;
