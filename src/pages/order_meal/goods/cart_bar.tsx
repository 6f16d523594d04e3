import { defineComponent } from "vue";
import { Button } from "#/common/widgets/button";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import { Picture } from "#/common/widgets/picture";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import css from "./cart_bar.module.css";

/** The cart bar: item count, total, member, and the button to go on. */
export const CartBar = defineComponent((props: { onShow: () => unknown; onNext: () => unknown }) => {
  const cart = OrderMealManager.instance;
  const member = () => {
    const { cateringMember, isAppendOrder } = cart;
    if (!cateringMember) return null;
    return (
      <button
        type="button"
        class={css.member}
        disabled={isAppendOrder}
        aria-label="移除会员"
        onClick={() => cart.setCateringMember(null)}
      >
        <NetImage src={cateringMember.headImgUrl} size={40} fallback="ic_user_icon" style={{ borderRadius: "50%" }} />
        <span class={css.name}>{cateringMember.memberName}</span>
        {!isAppendOrder && <Picture name="ic_attr_del" size={16} class={css.clear} />}
      </button>
    );
  };
  return () => (
    <footer class={css.bar}>
      <button type="button" class={css.cart} aria-label="已选择菜品" onClick={props.onShow}>
        <Picture name="ic_shop_car" size={26} />
        {cart.goodsList.length > 0 && <span class={css.badge}>{cart.goodsList.length}</span>}
      </button>
      {member()}
      <div class={css.sum} data-testid="sum">
        <p class={css.count}>
          已选 {cart.goodsList.length} 种 {cart.totalCount} 份
        </p>
        <p>
          合计
          <Money class={css.amount} value={cart.amount} format="real" />
        </p>
      </div>
      <Button disabled={cart.totalCount === 0} onClick={props.onNext}>
        下一步
      </Button>
    </footer>
  );
});
