import { PLATES, plateAddress } from "../../data/plates";
import { billsOf } from "../../data/retail_orders";
import type { PanelFeature } from "../feature";

export default {
  codes: {
    收款码牌: () =>
      PLATES.filter(({ merchant }) => !merchant)
        .slice(0, 3)
        .map(({ cacheKey }) => ({ code: plateAddress(cacheKey), note: `空码牌 ${cacheKey}` })),
    "交易单号（扫码退款）": ({ store }) =>
      billsOf([store.merchantCode])
        .filter((bill) => bill.outTransactionId && bill.orderStatus === "SUCCESS")
        .slice(0, 4)
        .map((bill) => ({ code: bill.outTransactionId!, note: `实付 ${bill.receiptAmount.toFixed(2)} 元` })),
  },
} satisfies PanelFeature;
