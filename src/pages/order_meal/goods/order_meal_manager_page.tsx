import { Button } from "#/common/widgets/button";
import { CategoryListView } from "#/common/widgets/category_list_view";
import { confirm } from "#/common/widgets/comm_dialog";
import { PageFrame } from "#/common/widgets/page_frame";
import { SearchButton } from "#/common/widgets/search_field";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import { chooseCartMember } from "#/pages/order_meal/member/choose_member";
import { operateCartTable } from "#/pages/order_meal/operate_popup";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { CartBar } from "./cart_bar";
import { DishRow } from "./dish_row";
import css from "./order_meal_manager_page.module.css";
import { OrderMealManagerPageState } from "./order_meal_manager_page_state";
import { showSelected } from "./order_meal_selected_page";

/** The menu, from which an order is taken. */
export const OrderMealManagerPage = page<StoreParams>("OrderMealManagerPage", (params, self) => {
  const state = new OrderMealManagerPageState(params);
  const { cart, ordering, dishes } = state;

  const search = async () => {
    await Application.pushForResult(Routes.orderMealSearchPage);
    ordering.recount();
  };
  const chooseMember = () => chooseCartMember(cart);
  const operate = async () => {
    const operation = await operateCartTable();
    if (operation?.done === "shared") await dishes.list?.reload();
    if (operation?.done === "cleared") self.close();
  };
  const showCart = async () => {
    await showSelected();
    ordering.recount();
  };
  const next = async () => {
    await Application.pushForResult(state.next());
    if (self.isOpen) await dishes.list?.reload();
  };
  self.onLeave(async () => {
    const lost = cart.warning && `；${cart.warning}`;
    if (!(await confirm(`退出后，已选择的商品将被清空${lost}`, { okButton: "确认", danger: true }))) return;
    const { isPickup } = cart;
    cart.clearAll();
    if (isPickup) await Application.push(Routes.homeMain, { index: 2 }, { clearStack: true });
    else self.close();
  });

  const row = (dish: GoodsModel) => <DishRow key={String(dish.goodsId)} dish={dish} ordering={ordering} editable />;
  const actions = () =>
    !cart.isAppendOrder && (
      <>
        <Button plain onClick={chooseMember}>
          会员
        </Button>
        {!cart.isPickup && (
          <Button plain onClick={operate}>
            操作
          </Button>
        )}
      </>
    );
  const top = () => <SearchButton text="输入菜品名称" class={css.search} onClick={search} />;
  return () => (
    <PageFrame
      title={state.title}
      v-slots={{
        actions,
        default: () => <CategoryListView state={dishes} row={row} v-slots={{ top, head: () => null }} />,
        bottom: () => <CartBar onShow={showCart} onNext={next} />,
      }}
    />
  );
});
