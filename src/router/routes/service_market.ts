import type { AgencyBean } from "#/model/agency/agency";
import type { FranchiseBean } from "#/model/franchise/franchise_fee";
import type { ServiceGoodsList } from "#/model/service_market/service_goods";
import type { Orders } from "#/model/service_market/service_order";
import { Path, type StoreParams } from "#/router/path";

export interface FeeFormParams {
  /** Called when the order changes in its detail page, which takes the closed form's place. */
  onChanged?: () => unknown;
}

/** Service market, franchise fees and institutions. */
export const serviceMarket = {
  /** Without `agencyBean`: a new institution. */
  agencyCreatePage: new Path<{ agencyBean?: AgencyBean }, true>("/agencyCreatePage"),
  agencyListPage: new Path<StoreParams>("/agencyListPage"),
  franchiseListPage: new Path<StoreParams>("/franchiseListPage"),
  franchiseDetailPage: new Path<{ orderNo: string | null }, true>("/franchiseDetailPage"),
  franchiseCreatePage: new Path<FeeFormParams, true>("/franchiseCreatePage"),
  /** Closes with true when the fee is paid. */
  franchiseQRCodePayPage: new Path<FranchiseBean, true>("/franchiseQRCodePayPage"),
  franchisePaySuccessPage: new Path<{ amount: string }>("/franchisePaySuccessPage"),
  /** `data`: the id of the service's goods. */
  electronicInvoicePage: new Path<{ data: string }>("/electronicInvoicePage"),
  serviceMarketCreateOrderPage: new Path<{ goods: ServiceGoodsList }>("/serviceMarketCreateOrderPage"),
  serviceMarketOrderListPage: new Path("/serviceMarketOrderListPage"),
  serviceMarketOrderDetailPage: new Path<{ orders: Orders }>("/serviceMarketOrderDetailPage"),
  serviceJsPayCodePage: new Path<{ cacheUrl: string }>("/serviceJsPayCodePage"),
};
