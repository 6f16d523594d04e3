import { Path, type ReportParams, type StoreParams, type WebParams } from "#/router/path";

/** Retail reports and analysis. */
export const report = {
  homeManagementMainPage: new Path<StoreParams>("/homeManagementMainPage"),
  reportPage: new Path<ReportParams & { fromStoreRow?: boolean }>("/reportPage"),
  goodsAnalysisPage: new Path<StoreParams>("/goodsAnalysisPage"),
  paymentAnalysisPage: new Path<StoreParams>("/paymentAnalysisPage"),
  tradeAnalysisPage: new Path<StoreParams>("/tradeAnalysisPage"),
  reportWebViewPage: new Path<WebParams>("/reportWebViewPage"),
};
