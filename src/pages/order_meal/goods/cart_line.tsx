import { defineComponent } from "vue";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import { CountField } from "#/common/widgets/number_field";
import { type SwipeAction, SwipeRow } from "#/common/widgets/swipe_row";
import type { OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import { DishText } from "#/pages/order_meal/dish_text";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import css from "./cart_line.module.css";

/** A line of the cart, with its count. Swiped, it can be removed and, if `packable`, packed to take away. */
export const CartLine = defineComponent((props: { line: OrderMenuGoods; packable?: boolean }) => {
  const cart = OrderMealManager.instance;
  const remove = () => cart.deleteGoodsAt(cart.goodsList.indexOf(props.line));
  /** The last − removes the line; a typed 0 keeps it, as more digits may follow. */
  const count = (wanted: number, typed: boolean) =>
    wanted > 0 || typed ? cart.setGoodsCnt(props.line, wanted) : remove();
  const pack = () => {
    props.line.goodsPackStatus = props.line.goodsPackStatus === 1 ? 0 : 1;
    cart.updateGoods(props.line);
  };
  const actions = (): SwipeAction[] => [
    ...(props.packable ? [{ label: props.line.goodsPackStatus === 1 ? "取消打包" : "打包", onClick: pack }] : []),
    { label: "移除", danger: true, onClick: remove },
  ];
  return () => {
    const { line } = props;
    return (
      <SwipeRow actions={actions()}>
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
              <Money class={css.price} value={line.goodsAmount} />
              <CountField
                data-waits=""
                label={`${line.goodsName}数量`}
                digits={4}
                value={line.goodsCnt}
                onChange={count}
              />
            </div>
          </div>
        </div>
      </SwipeRow>
    );
  };
});
