import { STORE, tap, top } from "../journey";
import type { Tour } from "./visit";

export default [
  {
    account: STORE,
    visits: [
      ["/electronicInvoicePage", { data: "1001" }],
      ["/serviceMarketCreateOrderPage", (page) => tap(page, "立即购买")],
      ["/serviceJsPayCodePage", (page) => tap(page, "提交订单")],
      ["/serviceMarketOrderListPage"],
      ["/serviceMarketOrderDetailPage", (page) => top(page).getByRole("article").first().click()],
    ],
  },
] satisfies Tour[];
