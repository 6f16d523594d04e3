import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { DetailCard } from "#/common/widgets/detail_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { operateTable } from "#/pages/order_meal/operate_popup";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { OrderDetailParams } from "#/router/routes/order_meal";
import { OrderMealDetailPageState } from "./order_meal_detail_page_state";
import { OrderedDishes, Summary } from "./order_parts";

/** An open order of a table: more dishes, the bill, or another table. */
export const OrderMealDetailPage = page<OrderDetailParams>("OrderMealDetailPage", (params, self) => {
  const state = new OrderMealDetailPageState(params);
  const load = () => state.load();
  void load();

  const leave = () => Application.push(Routes.orderSelectTablePage, { data: state.store }, { clearStack: true });
  self.onLeave(leave);
  const addDishes = async () => {
    if (state.mustBePaidFirst) {
      if (await confirm("该订单还未支付，请先结账再加菜。", { okButton: "去结账" })) await checkOut();
      return;
    }
    state.addDishes();
    await Application.pushForResult(Routes.orderMealManagerPage);
    if (self.isOpen) await load();
  };
  const checkOut = async () => {
    const { merchantCode, orderNo } = params;
    await Application.pushForResult(Routes.orderMealPayPage, { merchantCode, orderNo });
    if (self.isOpen) await load();
  };
  const operate = async () => {
    const operation = await operateTable({ ...state.table, findOrder: async () => params.orderNo });
    if (operation?.done === "cleared") await leave();
    if (operation?.done === "turned" || operation?.done === "maybeTurned") await state.tableTurned(operation.table);
    if (operation?.done === "shared") {
      state.tableShared(operation.table);
      await Application.push(Routes.orderMealManagerPage);
    }
  };

  const details = (order: RestaurantOrder) => (
    <>
      <Summary amount={order.orderAmt} count={order.goodsCnt} />
      {state.remark && <DetailCard rows={[{ label: "整单备注", value: state.remark }]} />}
      <OrderedDishes order={order} />
      <DetailCard
        title="订单信息"
        rows={[
          { label: "订单编号", value: order.orderNo },
          { label: "操作人", value: order.orderEmployee?.orderEmployeeName },
          { label: "下单时间", value: order.orderEmployee?.createTime },
        ]}
      />
      {state.member && (
        <DetailCard
          title="会员信息"
          rows={[
            { label: "会员姓名", value: state.member.memberName },
            { label: "手机号", value: state.member.mobile },
          ]}
        />
      )}
    </>
  );
  const actions = () =>
    state.order?.orderTable?.table && (
      <Button plain onClick={operate}>
        操作
      </Button>
    );
  const bottom = () => (
    <BottomBar>
      <Button look="second" disabled={!state.order} onClick={addDishes}>
        加菜
      </Button>
      <Button look={state.isPaid ? "second" : "main"} disabled={!state.order || state.isPaid} onClick={checkOut}>
        {state.isPaid ? "已结账" : "去结账"}
      </Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="订单详情" v-slots={{ actions, bottom }}>
      <LoadedView loaded={state.loaded} what="订单" draw={details} onRetry={load} />
    </PageFrame>
  );
});
