import { Path, type StoreParams } from "#/router/path";

/** Service market, franchise fees and institutions. */
export const serviceMarket = {
  agencyCreatePage: new Path<StoreParams>("/agencyCreatePage"),
  agencyListPage: new Path<StoreParams>("/agencyListPage"),
  franchiseListPage: new Path<StoreParams>("/franchiseListPage"),
  franchiseDetailPage: new Path<StoreParams>("/franchiseDetailPage"),
  franchiseCreatePage: new Path("/franchiseCreatePage"),
  /** `data`: the id of the service's goods. */
  electronicInvoicePage: new Path<{ data: string }>("/electronicInvoicePage"),
  serviceMarketCreateOrderPage: new Path<StoreParams>("/serviceMarketCreateOrderPage"),
  serviceMarketOrderListPage: new Path("/serviceMarketOrderListPage"),
  serviceMarketOrderDetailPage: new Path<StoreParams>("/serviceMarketOrderDetailPage"),
  serviceJsPayCodePage: new Path<StoreParams>("/serviceJsPayCodePage"),
};
