import { route } from "#/router/path";
import { report } from "#/router/routes/report";

export default [
  route(report.homeManagementMainPage, async () => (await import("./management_main_page")).ManagementMainPage),
  route(report.reportPage, async () => (await import("./report_page")).ReportPage),
  route(report.tradeAnalysisPage, async () => (await import("./analysis_pages")).TradeAnalysisPage),
  route(report.paymentAnalysisPage, async () => (await import("./analysis_pages")).PaymentAnalysisPage),
  route(report.goodsAnalysisPage, async () => (await import("./analysis_pages")).GoodsAnalysisPage),
  route(report.reportWebViewPage, async () => (await import("./management_main_page")).ReportWebViewPage),
];
