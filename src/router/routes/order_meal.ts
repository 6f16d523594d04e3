import type { CouponList } from "../../model/coupon/coupon_prepare_resp";
import type { Granted } from "../../model/order/reduction";
import type { CateringMember } from "../../model/order_menu/catering_member_list";
import type { CheckoutFacts } from "../../model/print/statement_entity";
import type { Id } from "../../model/record";
import { Path, type StoreParams } from "../path";

/** An order that the backend knows. */
interface PlacedOrder {
  merchantCode: string | null;
  orderNo: string;
}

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
  orderMealDetailPage: new Path<
    PlacedOrder & {
      /** Other guests can sit down at its table. */
      enableShare: boolean;
      /** Prints its slip. */
      isSelectedPrint?: boolean;
    }
  >("/orderMealDetailPage"),
  /** `granted`: what the guest was promised before the order was placed. */
  orderMealPayPage: new Path<PlacedOrder & { granted?: Granted; businessType?: 0 | 1 }>("/orderMealPayPage"),
  orderMealPrePayPage: new Path("/orderMealPrePayPage"),
  orderMealResultPage: new Path<PlacedOrder & CheckoutFacts>("/orderMealResultPage"),
  /** Closes with the voucher that was scanned. */
  orderCouponScanPage: new Path<object, CouponList>("/orderCouponScanPage"),
};
