import { route } from "#/router/path";
import { cateringReport as paths } from "#/router/routes/catering_report";

export default [
  route(paths.overviewReportsPage, async () => (await import("./overview_reports_page")).OverviewReportsPage),
  route(paths.businessOverviewPage, async () => (await import("./business_overview_page")).BusinessOverviewPage),
  route(paths.salesHourPage, async () => (await import("./business_overview_page")).SalesHourPage),
  route(paths.businessIndicatorsPage, async () => (await import("./indicator_pages")).BusinessIndicatorsPage),
  route(paths.consumptionIndicatorsPage, async () => (await import("./indicator_pages")).ConsumptionIndicatorsPage),
  route(paths.customerReportPage, async () => (await import("./member_pages")).CustomerReportPage),
  route(paths.rechargeReportPage, async () => (await import("./member_pages")).RechargeReportPage),
  route(paths.memberOrderListPage, async () => (await import("./member_pages")).MemberOrderListPage),
  route(paths.paymentStatementsPage, async () => (await import("./payment_pages")).PaymentStatementsPage),
  route(paths.storeCashierStatisticsPage, async () => (await import("./payment_pages")).StoreCashierStatisticsPage),
  route(paths.financialStatisticsPage, async () => (await import("./payment_pages")).FinancialStatisticsPage),
  route(paths.discountOrderListPage, async () => (await import("./payment_pages")).DiscountOrderListPage),
  route(paths.goodsSalesRankingPage, async () => (await import("./ranking_pages")).GoodsSalesRankingPage),
  route(paths.goodsRankingListPage, async () => (await import("./ranking_pages")).GoodsRankingListPage),
  route(paths.storeRankingListPage, async () => (await import("./ranking_pages")).StoreRankingListPage),
  route(paths.storeRankingPage, async () => (await import("./ranking_pages")).StoreRankingPage),
];
