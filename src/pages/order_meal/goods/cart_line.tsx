import { SwipeCell } from "vant/es/swipe-cell";
import { defineComponent } from "vue";
import "vant/es/swipe-cell/style/index";
import { NetImage } from "#/common/widgets/net_image";
import { CountField } from "#/common/widgets/number_field";
import type { OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import { DishText } from "#/pages/order_meal/dish_text";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import css from "./cart_line.module.css";

/** A line of the cart, with its count. Swiped, it can be removed and, if `packable`, packed to take away. */
export const CartLine = defineComponent((props: { line: OrderMenuGoods; packable?: boolean }) => {
  const cart = OrderMealManager.instance;
  const remove = () => cart.deleteGoodsAt(cart.goodsList.indexOf(props.line));
  /** A line goes with the last − ; a typed 0 waits for more digits. */
  const count = (wanted: number, typed: boolean) =>
    wanted > 0 || typed ? cart.setGoodsCnt(props.line, wanted) : remove();
  const pack = () => {
    props.line.goodsPackStatus = props.line.goodsPackStatus === 1 ? 0 : 1;
    cart.updateGoods(props.line);
  };
  const swiped = () => (
    <div class={css.swiped}>
      {props.packable && (
        <button type="button" onClick={pack}>
          {props.line.goodsPackStatus === 1 ? "取消打包" : "打包"}
        </button>
      )}
      <button type="button" class={css.remove} onClick={remove}>
        移除
      </button>
    </div>
  );
  return () => {
    const { line } = props;
    return (
      <SwipeCell v-slots={{ right: swiped }}>
        <div class={css.line} data-testid="line">
          <NetImage src={line.goodsImg} size={60} />
          <div class={css.text}>
            <DishText
              name={line.goodsName}
              isPacked={line.goodsPackStatus === 1}
              chosen={line.chosen}
              remark={line.goodsRemark}
            />
            <div class={css.end}>
              <span class={css.price}>￥{line.goodsAmount.toFixed(2)}</span>
              <CountField label={`${line.goodsName}数量`} digits={4} value={line.goodsCnt} onChange={count} />
            </div>
          </div>
        </div>
      </SwipeCell>
    );
  };
});
