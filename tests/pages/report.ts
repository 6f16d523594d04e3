import { SHOP } from "../journey";
import type { Tour } from "./visit";

export default [
  {
    account: SHOP,
    visits: [
      ["/homeManagementMainPage"],
      ["/reportPage"],
      ["/tradeAnalysisPage"],
      ["/paymentAnalysisPage"],
      ["/goodsAnalysisPage"],
      ["/reportWebViewPage", { url: "/backend/pages/help", title: "报表" }],
    ],
  },
] satisfies Tour[];
