import { defineComponent } from "vue";
import { CountField } from "#/common/widgets/number_field";
import { Picture } from "#/common/widgets/picture";
import type { MealGoods } from "#/model/dish/dish_goods_resp";
import { DishItem } from "#/pages/dish/dish_item";
import { namesOf } from "#/pages/dish/sku_goods_model";
import css from "./meal_goods_item.module.css";

/** A SKU that can be picked: a tap picks one, then its number can be changed. */
export const MealGoodsItem = defineComponent(
  (props: { goods: MealGoods; count: number; onPick: (goods: MealGoods, count: number) => void }) => {
    const pickOne = () => props.onPick(props.goods, 1);
    // A field that is emptied to type another number does not remove the dish.
    const change = (count: number, typed: boolean) => {
      if (count > 0 || !typed) props.onPick(props.goods, count);
    };
    return () => {
      const { goods, count } = props;
      const { name, ...more } = namesOf(goods.skuName, goods.goodsName);
      return (
        <DishItem
          image={goods.goodsShow?.goodsImgList.slice(-1)[0] ?? null}
          name={name}
          {...more}
          price={goods.goodsPrice}
          unit="份"
          onClick={count === 0 ? pickOne : undefined}
        >
          <span class={css.count}>
            {count === 0 ? (
              <Picture name="ic_green_add" size={22} />
            ) : (
              <CountField value={count} onChange={change} digits={4} label={`${name}数量`} />
            )}
          </span>
        </DishItem>
      );
    };
  },
);
