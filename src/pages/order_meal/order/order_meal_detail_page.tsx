import { BottomBar } from "#/common/widgets/bottom_bar";
import { ButtonTips } from "#/common/widgets/button_tips";
import { FlatButton } from "#/common/widgets/buttons";
import { PageFrame } from "#/common/widgets/page_frame";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { operateTable } from "#/pages/order_meal/operate_popup";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { OrderMealDetailPageState } from "./order_meal_detail_page_state";
import { Caption, Card, InfoRow, LoadAgain, OrderedDishes, Summary } from "./order_parts";

interface Params {
  merchantCode: string | null;
  orderNo: string;
  enableShare: boolean;
  isSelectedPrint?: boolean;
}

/** An open order of a table: more dishes, the bill, or another table. */
export const OrderMealDetailPage = page<Params>("OrderMealDetailPage", (params, self) => {
  const state = new OrderMealDetailPageState(params);
  const load = () => state.load();
  void load();

  const leave = () => Application.push(Routes.orderSelectTablePage, { data: state.store }, { clearStack: true });
  const addDishes = async () => {
    state.addDishes();
    await Application.pushForResult(Routes.orderMealManagerPage);
  };
  const checkOut = async () => {
    const { merchantCode, orderNo } = params;
    await Application.pushForResult(Routes.orderMealPayPage, { merchantCode, orderNo });
    if (self.isOpen) await load();
  };
  const operate = async () => {
    const operation = await operateTable(state.table);
    if (operation?.done === "cleared") await leave();
    if (operation?.done === "turned") {
      state.enableShare = !operation.table.childTables?.length;
      await load();
    }
    if (operation?.done === "shared") {
      state.tableShared(operation.table);
      await Application.push(Routes.orderMealManagerPage);
    }
  };

  const details = (order: RestaurantOrder) => (
    <>
      <Summary amount={order.orderAmt} count={order.goodsCnt} />
      {state.remark && (
        <Card>
          <InfoRow label="整单备注" value={state.remark} />
        </Card>
      )}
      <OrderedDishes order={order} />
      <Caption>订单信息</Caption>
      <Card>
        <InfoRow label="订单编号" value={order.orderNo} />
        <InfoRow label="操作人" value={order.orderEmployee?.orderEmployeeName} />
        <InfoRow label="下单时间" value={order.orderEmployee?.createTime} />
      </Card>
      {state.member && (
        <>
          <Caption>会员信息</Caption>
          <Card>
            <InfoRow label="会员姓名" value={state.member.memberName} />
            <InfoRow label="手机号" value={state.member.mobile} />
          </Card>
        </>
      )}
    </>
  );
  const actions = () => state.order?.orderTable?.table && <FlatButton onClick={operate}>操作</FlatButton>;
  const bottom = () => (
    <BottomBar>
      <ButtonTips outlined title="加菜" disabled={!state.order} onClick={addDishes} />
      <ButtonTips
        title={state.isPaid ? "已结账" : "去结账"}
        disabled={!state.order || state.isPaid}
        onClick={checkOut}
      />
    </BottomBar>
  );
  return () => (
    <PageFrame
      title="订单详情"
      onBack={leave}
      onSystemBack={() => {
        void leave();
        return false;
      }}
      v-slots={{
        actions,
        default: () => (state.hasFailed ? <LoadAgain onClick={load} /> : state.order && details(state.order)),
        bottom,
      }}
    />
  );
});
