import { defineComponent } from "vue";
import { FlatButton } from "#/common/widgets/buttons";
import { Nothing } from "#/common/widgets/nothing";
import { Picture } from "#/common/widgets/picture";
import { open } from "#/overlay/stack";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import { CartLine } from "./cart_line";
import css from "./order_meal_selected_page.module.css";

/** What is in the cart. */
export const OrderMealSelectedPage = defineComponent((props: { onClose: () => void }) => {
  const cart = OrderMealManager.instance;
  return () => (
    <div class={css.sheet}>
      <header class={css.bar}>
        <FlatButton
          icon="icon_delete"
          class={css.clear}
          disabled={cart.goodsList.length === 0}
          onClick={() => cart.clear()}
        >
          全部删除
        </FlatButton>
        <h2 class={css.title}>已选择菜品</h2>
        <button type="button" class={css.close} aria-label="关闭" onClick={props.onClose}>
          <Picture name="ic_close" size={22} />
        </button>
      </header>
      <div class={css.lines}>
        {cart.goodsList.map((line) => (
          <CartLine key={line.identity} line={line} />
        ))}
        {cart.goodsList.length === 0 && <Nothing text="还没有选择菜品" />}
      </div>
    </div>
  );
});

/** Shows the cart, until it is closed. */
export function showSelected(): Promise<unknown> {
  const sheet = open({ look: "sheet", draw: () => <OrderMealSelectedPage onClose={() => sheet.close()} /> });
  return sheet.result;
}
