import { BaseResp } from "../../../model/base_resp";
import { DishCategoryResp } from "../../../model/dish/dish_category_list_resp";
import { DishGoodsResp, DishResp } from "../../../model/dish/dish_goods_resp";
import { GoodsUnitRep } from "../../../model/dish/goods_unit_rep";
import { UploadImgResp } from "../../../model/upload_img_resp";
import * as NetworkHelper from "../network_helper";

export const requestDishCategoryList = (body: string) =>
  NetworkHelper.postJson(DishCategoryResp, "/goods/category/list", body);

export const requestDishGoodsList = (body: string, { requestLoading = true } = {}) =>
  NetworkHelper.postJson(DishGoodsResp, "/goods/list", body, { requestLoading });

export const requestDishGoodsUnitList = (body: string) =>
  NetworkHelper.postJson(GoodsUnitRep, "/goods/unit/list", body);

/** One dish, as it is stored. */
export const requestDishGoods = (body: string) => NetworkHelper.postJson(DishResp, "/goods", body);

/** Makes a dish, or changes the one whose id is sent. */
export const requestDishGoodsSave = (body: string) => NetworkHelper.postJson(BaseResp, "/goods/save", body);

export const requestDishGoodsDel = (body: string) => NetworkHelper.postJson(BaseResp, "/goods/del", body);

/** Keeps a picture and answers its address. */
export const requestUploadImg = (body: string) => NetworkHelper.postJson(UploadImgResp, "/upload/img", body);
