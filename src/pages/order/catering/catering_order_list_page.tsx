import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import { CashierOrderList } from "./cashier_order_list";
import { CashierOrders } from "./order_lists";

/** The orders taken in the signed-in store, on a page of their own. */
export const CateringOrderListPage = page("CateringOrderListPage", () => {
  const orders = new CashierOrders(null, null);
  return () => (
    <PageFrame title="收银订单">
      <CashierOrderList orders={orders} />
    </PageFrame>
  );
});
