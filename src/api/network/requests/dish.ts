import { DishCategoryResp } from "../../../model/dish/dish_category_list_resp";
import { DishGoodsResp } from "../../../model/dish/dish_goods_resp";
import * as NetworkHelper from "../network_helper";

export const requestDishCategoryList = (body: string) =>
  NetworkHelper.postJson(DishCategoryResp, "/goods/category/list", body);

export const requestDishGoodsList = (body: string, { requestLoading = true } = {}) =>
  NetworkHelper.postJson(DishGoodsResp, "/goods/list", body, { requestLoading });
