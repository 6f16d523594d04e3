import { Button } from "#/common/widgets/button";
import { PageFrame } from "#/common/widgets/page_frame";
import { Global } from "#/global";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { newOrderFilter } from "#/services/order/order_filter";

/** Holds a filter for orders. The list that it is meant for has not been built. */
export const CateringOrderPage = page<StoreParams>("CateringOrderPage", ({ data }) => {
  let orderFilter = newOrderFilter(data);
  const gotoOrderFilter = async () => {
    const edited = await Application.pushForResult(Routes.orderFilter, { orderFilter, isManager: Global.isHeadOffice });
    orderFilter = edited ?? orderFilter;
  };
  const actions = () => (
    <Button plain onClick={gotoOrderFilter}>
      自定义查询
    </Button>
  );
  return () => (
    <PageFrame title="订单管理" v-slots={{ actions }}>
      ddddd
    </PageFrame>
  );
});
