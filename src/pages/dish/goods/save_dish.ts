import * as Requests from "#/api/network/requests/dish";
import type { GoodsModel, GoodsShow, GoodsSku } from "#/model/dish/dish_goods_resp";
import type { Id } from "#/model/record";
import * as DishManager from "#/services/goods/dish_manager";
import { writeJson } from "#/utils/json";

/** What is sent of a dish. */
export interface DishBody {
  /** Of a dish that is there. */
  goods_id?: string;
  goods_name: string | null;
  goods_sku: GoodsSku[];
  goods_show?: GoodsShow;
  goods_category_ids: Id[];
  merchant_code?: string;
}

/** New dishes whose save was not answered: they may be there, and each of these asks for the id that one was given. */
const unanswered = new WeakMap<GoodsModel, () => Promise<string | undefined>>();

/** Saves a dish. A new one that arrived, though its answer was lost, is changed by the next try, not made twice. */
export async function saveDish(dish: GoodsModel, body: DishBody) {
  const goods_id = body.goods_id ?? (await unanswered.get(dish)?.());
  unanswered.set(dish, goods_id ? async () => goods_id : searchFor(body));
  const reply = await Requests.requestDishGoodsSave({ ...body, goods_id });
  unanswered.delete(dish);
  return reply;
}

/** Others may have the same name: prices and photos tell them apart. */
const looksOf = (name: string | null, skus: GoodsSku[] | null, show?: GoodsShow | null) =>
  writeJson([name, skus?.map(({ skuPrice }) => skuPrice?.skuPrice ?? null), show?.goodsImgList ?? []]);

function searchFor({ goods_name, goods_sku, goods_show, goods_category_ids, merchant_code }: DishBody) {
  const looks = looksOf(goods_name, goods_sku, goods_show);
  const wanted = { categoryId: goods_category_ids[0], goodsName: goods_name ?? "", pageSize: 200 };
  return async () => {
    const found = await DishManager.queryDishPage(merchant_code ?? null, 1, wanted);
    const dish = found?.rows.find((one) => looksOf(one.goodsName, one.goodsSku, one.goodsShow) === looks);
    return dish && String(dish.goodsId);
  };
}
