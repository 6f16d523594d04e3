import type { CateringMember } from "../../model/order_menu/catering_member_list";
import type { Id } from "../../model/record";
import { Path, type StoreParams } from "../path";

/** Dine-in ordering, checkout and tables. */
export const orderMeal = {
  deskManagementPage: new Path<StoreParams>("/deskManagementPage"),
  areaManagePage: new Path<StoreParams>("areaManagePage"),
  tableManagePage: new Path<StoreParams>("tableManagePage"),
  addTablePage: new Path<StoreParams>("/addTablePage"),
  batchAddTablePage: new Path<StoreParams>("/batchAddTablePage"),
  orderSelectTablePage: new Path<StoreParams>("/orderSelectTablePage"),
  /** The menu. Without `data` it is that of the store which the cart already names. */
  orderMealManagerPage: new Path<StoreParams>("/orderMealManagerPage"),
  orderMealSearchPage: new Path("/orderMealSearchPage"),
  /** Closes with the member who was chosen. */
  memberSelectPage: new Path<{ merchantCode?: string | null; memberId?: Id }, CateringMember>("/memberSelectPage"),
  orderMealBookPage: new Path("/orderMealBookPage"),
  /** `enableShare`: other guests can sit down at the order's table. */
  orderMealDetailPage: new Path<{ merchantCode: string | null; orderNo: string; enableShare: boolean }>(
    "/orderMealDetailPage",
  ),
  orderMealPayPage: new Path<StoreParams>("/orderMealPayPage"),
  orderMealPrePayPage: new Path("/orderMealPrePayPage"),
  orderMealResultPage: new Path<StoreParams>("/orderMealResultPage"),
  orderCouponScanPage: new Path("/orderCouponScanPage"),
};
