import { SwipeCell } from "vant/es/swipe-cell";
import { defineComponent } from "vue";
import "vant/es/swipe-cell/style/index";
import { FlatButton } from "../../../common/widgets/buttons";
import { NetImage } from "../../../common/widgets/net_image";
import { CountField } from "../../../common/widgets/number_field";
import { Picture } from "../../../common/widgets/picture";
import type { OrderMenuGoods } from "../../../model/order_menu/order_menu_bean";
import { open } from "../../../overlay/stack";
import { OrderMealManager } from "../../../services/order_meal/order_meal_manager";
import css from "./order_meal_selected_page.module.css";

const Line = defineComponent(
  (props: {
    line: OrderMenuGoods;
    onCount: (line: OrderMenuGoods, count: number, typed: boolean) => void;
    onRemove: (line: OrderMenuGoods) => void;
  }) =>
    () => {
      const { line } = props;
      const remove = () => (
        <button type="button" class={css.remove} onClick={() => props.onRemove(line)}>
          移除
        </button>
      );
      return (
        <SwipeCell v-slots={{ right: remove }}>
          <div class={css.line} data-testid="line">
            <NetImage src={line.goodsImg} size={60} />
            <div class={css.text}>
              <h3 class={css.name}>{line.goodsName}</h3>
              {line.chosen && <p class={css.small}>{line.chosen}</p>}
              {line.goodsRemark && <p class={css.small}>备注：{line.goodsRemark}</p>}
              <div class={css.end}>
                <span class={css.price}>￥{(line.salePrice * line.goodsCnt).toFixed(2)}</span>
                <CountField
                  label={`${line.goodsName}数量`}
                  digits={4}
                  value={line.goodsCnt}
                  onChange={(count, typed) => props.onCount(line, count, typed)}
                />
              </div>
            </div>
          </div>
        </SwipeCell>
      );
    },
);

/** What is in the cart. */
export const OrderMealSelectedPage = defineComponent((props: { onClose: () => void }) => {
  const cart = OrderMealManager.instance;
  const remove = (line: OrderMenuGoods) => cart.deleteGoodsAt(cart.goodsList.indexOf(line));
  /** A line goes with the last − ; a typed 0 waits for more digits. */
  const count = (line: OrderMenuGoods, wanted: number, typed: boolean) =>
    wanted > 0 || typed ? cart.setGoodsCnt(line, wanted) : remove(line);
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
          <Line key={line.identity} line={line} onCount={count} onRemove={remove} />
        ))}
        {cart.goodsList.length === 0 && <p class={css.none}>还没有选择菜品</p>}
      </div>
    </div>
  );
});

/** Shows the cart, until it is closed. */
export function showSelected(): Promise<unknown> {
  const sheet = open({ look: "sheet", draw: () => <OrderMealSelectedPage onClose={() => sheet.close()} /> });
  return sheet.result;
}
