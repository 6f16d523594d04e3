import { defineComponent } from "vue";
import { Button } from "#/common/widgets/button";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import { Picture } from "#/common/widgets/picture";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import type { DishOrdering } from "./dish_ordering";
import css from "./dish_row.module.css";

const KINDS = ["[单品]", "[多规格]", "[套餐]", "[组合]", "[称重]"];

/**
 * A dish of the menu, with how many of it are in the cart. Leave out `editable` where the count may include lines with other
 * attributes or remarks: a number typed for all of them can't be set on one.
 */
export const DishRow = defineComponent((props: { dish: GoodsModel; ordering: DishOrdering; editable?: boolean }) => {
  const { ordering } = props;
  const choose = (dish: GoodsModel) => (
    <Button small class={css.choose} onClick={() => ordering.choose(dish)}>
      选择
      {dish.buyCnt > 0 && <span class={css.badge}>{dish.buyCnt}</span>}
    </Button>
  );
  const steps = (dish: GoodsModel) => (
    <span class={css.steps}>
      {dish.buyCnt > 0 && (
        <>
          <button type="button" class={css.step} aria-label="减少" onClick={() => ordering.remove(dish)}>
            <Picture name="ic_minus" size={16} />
          </button>
          {props.editable ? (
            <button type="button" class={css.count} aria-label="修改数量" onClick={() => ordering.edit(dish)}>
              {dish.buyCnt}
            </button>
          ) : (
            <span class={css.count}>{dish.buyCnt}</span>
          )}
        </>
      )}
      <button type="button" class={[css.step, css.more]} aria-label="增加" onClick={() => ordering.add(dish)}>
        <Picture name="ic_plus" size={16} />
      </button>
    </span>
  );
  return () => {
    const { dish } = props;
    return (
      <div class={css.row} data-testid="dish">
        <NetImage src={dish.image} size={64} class={css.picture} />
        <div class={css.text}>
          <h2 class={css.name}>
            {dish.goodsName} <span class={css.kind}>{KINDS[dish.goodsSpecType ?? -1]}</span>
          </h2>
          <p class={css.stock}>库存：{dish.goodsStock?.goodsStock}</p>
          <div class={css.end}>
            <Money class={css.price} value={dish.goodsPrice?.goodsPrice} format="plain" absent="" />
            {ordering.sheetFor(dish) ? choose(dish) : steps(dish)}
          </div>
        </div>
      </div>
    );
  };
});
