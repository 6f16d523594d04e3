import { DishCategoryResp } from "../../../model/dish/dish_category_list_resp";
import { DishGoodsResp } from "../../../model/dish/dish_goods_resp";
import { GoodsUnitRep } from "../../../model/dish/goods_unit_rep";
import * as NetworkHelper from "../network_helper";

export const requestDishCategoryList = (body: string) =>
  NetworkHelper.postJson(DishCategoryResp, "/goods/category/list", body);

export const requestDishGoodsList = (body: string, { requestLoading = true } = {}) =>
  NetworkHelper.postJson(DishGoodsResp, "/goods/list", body, { requestLoading });

export const requestDishGoodsUnitList = (body: string) =>
  NetworkHelper.postJson(GoodsUnitRep, "/goods/unit/list", body);
