import { defineComponent } from "vue";
import { QVRDropDownHeader, QVRDropDownMenu, QVRDropdownMenuController } from "#/common/widgets/qvr_dropdown_menu";
import { kitchenActions } from "./order_actions";
import { cashierCard } from "./order_card_text";
import { OrderCards } from "./order_cards";
import css from "./order_list.module.css";
import type { CashierOrders } from "./order_lists";

const PANEL_HEIGHT = 215;

/** The orders taken in the store, under a bar of filters whose last item, 筛选, calls `onSift`. */
export const CashierOrderList = defineComponent((props: { orders: CashierOrders; onSift?: () => unknown }) => {
  const { orders } = props;
  const controller = new QVRDropdownMenuController();
  void orders.start();
  const tap = (index: number) => {
    if (index !== orders.menus.length) return;
    controller.hide();
    props.onSift?.();
  };

  const panel = ({ name, choices, chosen }: CashierOrders["menus"][number]) => {
    const choose = (code: string) => {
      controller.hide();
      return orders.filter({ [name]: code });
    };
    return (
      <div class={css.panel}>
        <ul class={css.choices}>
          {choices.map(({ title, obj }) => (
            <li key={obj}>
              <button type="button" class={css.choice} aria-pressed={obj === chosen} onClick={() => choose(obj)}>
                {obj === chosen && "✓ "}
                {title}
              </button>
            </li>
          ))}
        </ul>
        <button type="button" class={css.reset} onClick={() => choose("")}>
          重置
        </button>
      </div>
    );
  };
  return () => (
    <div class={css.view}>
      <QVRDropDownHeader
        controller={controller}
        items={[...orders.menus.map(({ title }) => ({ title })), { title: "筛选", icon: "ic_order_sift" as const }]}
        onItemTap={tap}
      />
      <OrderCards orders={orders} text={cashierCard} actions={kitchenActions} />
      <QVRDropDownMenu
        controller={controller}
        menus={orders.menus.map((menu) => ({ height: PANEL_HEIGHT, draw: () => panel(menu) }))}
      />
    </div>
  );
});
