import type { MerchantList } from "../model/merchant_list_resp";
import { Path } from "./path";

/** What a page is given that acts for a store; none: the signed-in merchant's own. */
export interface StoreParams {
  data?: MerchantList | null;
}

/** Every page's path. */
export const Routes = {
  cateringLogin: new Path("/cateringLogin"),
  homeMain: new Path<{ index?: number }>("/homeMain"),
  setting: new Path("/setting"),
  overviewReports: new Path<StoreParams>("/overviewReportsPage"),
  /** Only a tab of the main shell. */
  workbench: new Path("/workbench"),

  couponConsumeScan: new Path<StoreParams>("/couponConsumeScanPage"),
  orderManager: new Path<StoreParams>("orderManagerPage"),
  dishManager: new Path<StoreParams>("/dishManagerPage"),
  member: new Path<StoreParams>("/member"),
  account: new Path<StoreParams>("/account"),
  homeManagementMain: new Path<StoreParams>("/homeManagementMainPage"),
  goodsStatisticsSales: new Path<StoreParams>("/goodsStatisticsSalesPage"),
  goodsSkuInventory: new Path<StoreParams>("/goodsSkuInventoryPage"),
  dishesInventory: new Path<StoreParams>("/dishesInventoryPage"),

  order: new Path<StoreParams>("/order"),
  storeSetup: new Path("/storeSetupPage"),
  printerSetting: new Path("/printerSetting"),
  updatePassword: new Path<StoreParams>("/updatePassword"),
  storeAuthWeb: new Path<{ url: string; title: string }>("/storeAuthWebPage"),
};
