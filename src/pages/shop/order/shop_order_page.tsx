import { defineComponent } from "vue";
import { untilEmpty } from "#/common/base/page_readers";
import { Button } from "#/common/widgets/button";
import { Nothing } from "#/common/widgets/nothing";
import { RadioGroup } from "#/common/widgets/radio_group";
import { Global } from "#/global";
import type { ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import * as ShopOrderPresenter from "#/pages/shop/presenter/shop_order_presenter";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { ListQuery, RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { RecordListState } from "#/widgets/record_list/record_list_state";
import css from "./shop_order.module.css";
import { orderButtons, STAGES } from "./shop_order_actions";
import { ShopOrderItem } from "./shop_order_card";

interface Filter {
  deliveryType: number | null;
}

const DELIVERY_TYPES = [
  { title: "全部", obj: null },
  { title: "自配送", obj: 0 },
  { title: "到店自提", obj: 1 },
  { title: "同城配送", obj: 2 },
];

class ShopOrderList extends RecordListState<ShopOrderTakeout, Filter> {
  /** Switching tabs resets the delivery type filter; the search text stays. */
  override ask(change: Partial<ListQuery<Filter>> = {}) {
    return super.ask("tab" in change ? { ...change, deliveryType: null } : change);
  }
}

/** The tab 订单管理: the signed-in merchant's mall orders, in a list for each stage. */
export const ShopOrderPage = defineComponent(() => {
  const buttonsOf = orderButtons();
  const declared: RecordList<ShopOrderTakeout, Filter> = {
    title: "订单管理",
    search: { hint: "请输入订单号" },
    tabs: STAGES.map(({ title, typeNum }) => [title, typeNum]),
    initial: { deliveryType: null },
    load: async ({ deliveryType, tab, text }, page) => {
      const orders = await ShopOrderPresenter.getTakeoutList(page, { deliveryType, typeNum: tab, orderNo: text });
      return orders && untilEmpty(orders);
    },
    keyOf: ({ orderNo }) => orderNo,
    content: (order) => <ShopOrderItem order={order} position={list.records.rows.indexOf(order)} />,
    buttons: (order, { tab }) => buttonsOf(order, tab),
    header: () => (
      <RadioGroup
        boxed
        class={css.filter}
        items={DELIVERY_TYPES}
        selected={DELIVERY_TYPES.findIndex(({ obj }) => obj === list.query.deliveryType)}
        onChange={(_: number, deliveryType: number | null) => void list.ask({ deliveryType })}
      />
    ),
    actions: () =>
      !Global.isHeadOffice && (
        <Button
          plain
          icon="ic_shop_print"
          aria-label="打印设置"
          onClick={() => Application.push(Routes.shopOrderPrintPage)}
        />
      ),
    empty: () => (
      <button type="button" class={css.reload} onClick={() => list.ask()}>
        <Nothing text="暂无订单，请点击刷新！" />
      </button>
    ),
  };
  const list: ShopOrderList = new ShopOrderList(declared);
  return recordList(declared, list);
});
