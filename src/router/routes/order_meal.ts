import { Path, type StoreParams } from "../path";

/** Dine-in ordering, checkout and tables. */
export const orderMeal = {
  deskManagementPage: new Path<StoreParams>("/deskManagementPage"),
  areaManagePage: new Path<StoreParams>("areaManagePage"),
  tableManagePage: new Path<StoreParams>("tableManagePage"),
  addTablePage: new Path<StoreParams>("/addTablePage"),
  batchAddTablePage: new Path<StoreParams>("/batchAddTablePage"),
  orderSelectTablePage: new Path<StoreParams>("/orderSelectTablePage"),
  orderMealManagerPage: new Path<StoreParams>("/orderMealManagerPage"),
  orderMealSearchPage: new Path<StoreParams>("/orderMealSearchPage"),
  memberSelectPage: new Path<StoreParams>("/memberSelectPage"),
  orderMealBookPage: new Path("/orderMealBookPage"),
  orderMealDetailPage: new Path<StoreParams>("/orderMealDetailPage"),
  orderMealPayPage: new Path<StoreParams>("/orderMealPayPage"),
  orderMealPrePayPage: new Path<StoreParams>("/orderMealPrePayPage"),
  orderMealResultPage: new Path<StoreParams>("/orderMealResultPage"),
  orderCouponScanPage: new Path("/orderCouponScanPage"),
};
