import { defineComponent } from "vue";
import { AutoText } from "#/common/widgets/auto_text";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { ListView } from "#/common/widgets/list_view";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { Tag } from "#/common/widgets/tag";
import { Global } from "#/global";
import type { OrderDetails } from "#/model/retail_order/order_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { getSecureTextWithPhoneNum } from "#/services/common_util";
import * as PayUtil from "#/services/pay_util";
import { yMdHmsToDateStr } from "#/utils/date_util";
import { queryMerchantListAndShowBottomSheet } from "#/widgets/filter/order_filter_util";
import { StoreBar } from "#/widgets/store/account_grouping_widget";
import css from "./order_page.module.css";
import { dayOf, dayTitle, keyOf, OrderPageState } from "./order_page_state";

const sourceOf = (order: OrderDetails) => PayUtil.getNewSiOrderSourceName(order.orderType, order.orderSource);

const OrderItemView = defineComponent((props: { order: OrderDetails; onOpen: () => unknown }) => () => {
  const { order } = props;
  const isRefund = PayUtil.isRefundOrder(order.refundType);
  const tone = isRefund ? "info" : order.orderStatus === "SUCCESS" ? "done" : "closed";
  return (
    <Card onClick={props.onOpen}>
      <header class={css.head}>
        <h2>
          <AutoText text={order.outTradeNo ?? ""} minSize={10} />
        </h2>
        <Tag text={PayUtil.getOrderListStatus(isRefund, order.orderStatus)} tone={tone} />
      </header>
      <p class={css.row}>{yMdHmsToDateStr(order.createDate)}</p>
      {order.mobile && (
        <p class={css.row}>
          <span>
            {order.memberName}：{getSecureTextWithPhoneNum(order.mobile)}
          </span>
          <span>{order.memberLevel}</span>
        </p>
      )}
      <footer class={[css.row, css.foot]}>
        <span>订单来源：{sourceOf(order)}</span>
        <span class={css.paid}>
          {PayUtil.getPayTypeName(order.payType)}支付：{" "}
          <Money class={css.amount} value={order.totalAmount} format="real" sign="¥" />
        </span>
      </footer>
    </Card>
  );
});

const DAYS = { of: dayOf, heading: (day: string) => <h2 class={css.day}>{dayTitle(day)}</h2> };

/** The shop's pay orders and refund orders, by day. */
export const OrderPage = page<StoreParams>("OrderPage", ({ data }, self) => {
  const state = new OrderPageState(data);
  const chooseStore = async () => {
    const store = await queryMerchantListAndShowBottomSheet(state.filter.merchantCode);
    if (store) await state.chooseStore(store);
  };
  const editFilter = async () => {
    const params = { orderFilter: state.filter, isManager: Global.isHeadOffice };
    const edited = await Application.pushForResult(Routes.orderFilter, params);
    if (edited) void state.take(edited);
  };
  const open = async (order: OrderDetails) => {
    const params = { outTradeNo: order.outTradeNo, orderSource: sourceOf(order) };
    await Application.pushForResult(Routes.orderDetail, params);
    if (self.isOpen) void state.orders.reload();
  };

  const row = (order: OrderDetails, i: number) => (
    <OrderItemView key={keyOf(order) ?? i} order={order} onOpen={() => open(order)} />
  );
  const actions = () => (
    <Button plain onClick={editFilter}>
      自定义查询
    </Button>
  );
  return () => (
    <PageFrame title="订单管理" v-slots={{ actions }}>
      <div class={css.column}>
        {Global.isHeadOffice && <StoreBar name={state.filter.merchantName} onChoose={chooseStore} />}
        <div class={css.list}>
          <ListView list={state.orders} row={row} groups={DAYS} empty="暂无订单" />
        </div>
      </div>
    </PageFrame>
  );
});
