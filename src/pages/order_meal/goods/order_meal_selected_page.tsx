/*
 * Draws the cart's lines in a sheet, with a button that empties the cart. It keeps no copy: lines,
 * button and empty text all read the shared cart while rendering.
 */
import { defineComponent } from "vue";
import { Button } from "#/common/widgets/button";
import { Nothing } from "#/common/widgets/nothing";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { VirtualRows } from "#/common/widgets/virtual_rows";
import type { OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import { CartLine } from "./cart_line";

/** What is in the cart. */
export const OrderMealSelectedPage = defineComponent(() => {
  const cart = OrderMealManager.instance;
  const action = () => (
    <Button
      plain
      small
      look="danger"
      icon="icon_delete"
      disabled={cart.goodsList.length === 0}
      onClick={() => cart.clear()}
    >
      全部删除
    </Button>
  );
  // The key is the line's identity rather than its position, so when a line is removed, the other
  // rows keep their own component state.
  const row = (line: OrderMenuGoods) => <CartLine key={line.identity} line={line} />;
  return () => (
    <SheetFrame title="已选择菜品" tall v-slots={{ action }}>
      <VirtualRows items={cart.goodsList} row={row} />
      {cart.goodsList.length === 0 && <Nothing text="还没有选择菜品" />}
    </SheetFrame>
  );
});

/** Shows the cart, until it is closed. */
export const showSelected = () => showSheet(() => () => <OrderMealSelectedPage />);
