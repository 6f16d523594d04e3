import { type GoodsModel, MealGoods } from "#/model/dish/dish_goods_resp";
import { SpuType } from "#/pages/dish/dish_codes";
import { skusOf } from "#/pages/dish/sku_goods_model";
import { Observed } from "#/utils/observed";

/** What can go into a set meal: a row for each SKU. Other set meals can't. */
export const offered = (dishes: readonly GoodsModel[]): MealGoods[] =>
  skusOf(dishes.filter(({ goodsSpuType }) => goodsSpuType !== SpuType.setMeal)).map(
    ({ dish, sku }) =>
      new MealGoods({
        goodsId: dish.goodsId,
        goodsName: dish.goodsName,
        goodsPrice: sku.skuPrice?.skuPrice ?? null,
        skuId: sku.skuId,
        skuName: sku.skuName,
        goodsShow: dish.goodsShow,
      }),
  );

/** The dishes picked for one group of a set meal, one entry for each SKU. The caller's list is not changed. */
export class PickedDishes extends Observed {
  list: MealGoods[];

  constructor(given: readonly MealGoods[] | null) {
    super();
    this.list = [...(given ?? [])];
  }

  countOf({ skuId }: MealGoods) {
    return this.list.filter((one) => one.skuId === skuId).pop()?.goodsCnt ?? 0;
  }

  /** Sets a SKU's count and moves it to the end of the list. A count of 0 removes it. */
  pick(goods: MealGoods, goodsCnt: number) {
    const others = this.list.filter(({ skuId }) => skuId !== goods.skuId);
    this.list = goodsCnt > 0 ? [...others, new MealGoods({ ...goods, goodsCnt })] : others;
  }
}
