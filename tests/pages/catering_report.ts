import { HEAD_OFFICE } from "../journey";
import type { Tour } from "./visit";

export default [
  {
    account: HEAD_OFFICE,
    visits: [
      ["/overviewReportsPage"],
      ["/businessOverviewPage"],
      ["/salesHourPage"],
      ["/businessIndicatorsPage"],
      ["/consumptionIndicatorsPage"],
      ["/customerReportPage"],
      ["/rechargeReportPage"],
      ["/memberOrderListPage"],
      ["/paymentStatementsPage"],
      ["/storeCashierStatisticsPage"],
      ["/financialStatisticsPage"],
      ["/discountOrderListPage"],
      ["/goodsSalesRankingPage"],
      ["/goodsRankingListPage", { source: "goods" }],
      ["/storeRankingListPage"],
      ["/storeRankingPage"],
    ],
  },
] satisfies Tour[];
