import type { Granted } from "#/model/catering_order/reduction";
import type { CouponList } from "#/model/coupons/coupon_prepare_resp";
import type { DeskAreaInfoDetails } from "#/model/desk_management/desk_area_info";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import type { CateringMember } from "#/model/order_meal/catering_member_list";
import type { CheckoutFacts } from "#/model/print/statement_entity";
import type { Id } from "#/model/record";
import { Path, type StoreParams } from "#/router/path";

/** An order that the backend knows. */
interface PlacedOrder {
  merchantCode: string | null;
  orderNo: string;
}
export interface OrderDetailParams extends PlacedOrder {
  /** Other guests can sit down at its table. */
  enableShare: boolean;
  /** Prints its slip. */
  isSelectedPrint?: boolean;
}
export interface OrderPayParams extends PlacedOrder {
  businessType?: 0 | 1;
  /** After a pay-first payment has failed: the manual discount and the amount off that were sent, and the cart's `meal`. */
  granted?: Granted;
  sentOff?: number;
  meal?: string | undefined;
}

/** Dine-in ordering, checkout and tables. */
export const orderMeal = {
  deskManagementPage: new Path<StoreParams>("/deskManagementPage"),
  /** With `select` it closes with the area that was tapped; `areaId` is the one chosen so far. */
  areaManagePage: new Path<StoreParams & { select?: boolean; areaId?: Id }, DeskAreaInfoDetails>("areaManagePage"),
  tableManagePage: new Path<StoreParams>("tableManagePage"),
  /** Changes `table` or, without one, makes one. */
  addTablePage: new Path<StoreParams & { table?: DeskInfoDetails }>("/addTablePage"),
  batchAddTablePage: new Path<StoreParams>("/batchAddTablePage"),
  orderSelectTablePage: new Path<StoreParams>("/orderSelectTablePage"),
  /** The menu. Without `data` it is that of the store which the cart already names. */
  orderMealManagerPage: new Path<StoreParams>("/orderMealManagerPage"),
  orderMealSearchPage: new Path("/orderMealSearchPage"),
  /** Closes with the member who was chosen. */
  memberSelectPage: new Path<{ merchantCode?: string | null; memberId?: Id }, CateringMember>("/memberSelectPage"),
  orderMealBookPage: new Path("/orderMealBookPage"),
  orderMealDetailPage: new Path<OrderDetailParams>("/orderMealDetailPage"),
  orderMealPayPage: new Path<OrderPayParams>("/orderMealPayPage"),
  orderMealPrePayPage: new Path("/orderMealPrePayPage"),
  orderMealResultPage: new Path<PlacedOrder & CheckoutFacts>("/orderMealResultPage"),
  /** Closes with the voucher that was scanned. */
  orderCouponScanPage: new Path<object, CouponList>("/orderCouponScanPage"),
};
