import type { GoodsRankingType } from "#/model/catering_report/data_business_goods_resp";
import { Path, type ReportParams, type StoreParams } from "#/router/path";

/** Catering business reports. */
export const cateringReport = {
  storeRankingPage: new Path<object, "">("/storeRankingPage"),
  salesHourPage: new Path<ReportParams>("/salesHourPage"),
  customerReportPage: new Path<ReportParams>("/customerReportPage"),
  financialStatisticsPage: new Path<StoreParams>("/financialStatisticsPage"),
  storeCashierStatisticsPage: new Path<ReportParams>("/storeCashierStatisticsPage"),
  paymentStatementsPage: new Path<ReportParams>("/paymentStatementsPage"),
  overviewReportsPage: new Path<StoreParams>("/overviewReportsPage"),
  consumptionIndicatorsPage: new Path<ReportParams>("/consumptionIndicatorsPage"),
  businessIndicatorsPage: new Path<ReportParams>("/businessIndicatorsPage"),
  goodsSalesRankingPage: new Path<ReportParams>("/goodsSalesRankingPage"),
  goodsRankingListPage: new Path<ReportParams & { source: GoodsRankingType }>("/goodsRankingListPage"),
  storeRankingListPage: new Path<ReportParams>("/storeRankingListPage"),
  rechargeReportPage: new Path<ReportParams>("/rechargeReportPage"),
  discountOrderListPage: new Path<ReportParams>("/discountOrderListPage"),
  memberOrderListPage: new Path<StoreParams>("/memberOrderListPage"),
  businessOverviewPage: new Path<ReportParams>("/businessOverviewPage"),
};
