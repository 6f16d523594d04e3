import { Path, type StoreParams } from "#/router/path";

/** Catering business reports. */
export const cateringReport = {
  storeRankingPage: new Path<StoreParams>("/storeRankingPage"),
  salesHourPage: new Path<StoreParams>("/salesHourPage"),
  customerReportPage: new Path<StoreParams>("/customerReportPage"),
  financialStatisticsPage: new Path<StoreParams>("/financialStatisticsPage"),
  storeCashierStatisticsPage: new Path<StoreParams>("/storeCashierStatisticsPage"),
  paymentStatementsPage: new Path<StoreParams>("/paymentStatementsPage"),
  overviewReportsPage: new Path<StoreParams>("/overviewReportsPage"),
  consumptionIndicatorsPage: new Path<StoreParams>("/consumptionIndicatorsPage"),
  businessIndicatorsPage: new Path<StoreParams>("/businessIndicatorsPage"),
  goodsSalesRankingPage: new Path<StoreParams>("/goodsSalesRankingPage"),
  goodsRankingListPage: new Path<StoreParams>("/goodsRankingListPage"),
  storeRankingListPage: new Path<StoreParams>("/storeRankingListPage"),
  rechargeReportPage: new Path<StoreParams>("/rechargeReportPage"),
  discountOrderListPage: new Path<StoreParams>("/discountOrderListPage"),
  memberOrderListPage: new Path<StoreParams>("/memberOrderListPage"),
  businessOverviewPage: new Path<StoreParams>("/businessOverviewPage"),
};
