import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { DishCategoryInfoResp, DishCategoryResp } from "#/model/dish/dish_category_list_resp";
import { DishGoodsResp, DishResp } from "#/model/dish/dish_goods_resp";
import { GoodsUnitRep } from "#/model/dish/goods_unit_rep";
import { UploadImgResp } from "#/model/upload_img_resp";

export const requestDishCategoryList = (body: object) =>
  NetworkHelper.postJson(DishCategoryResp, "/goods/category/list", body);

export const requestDishGoodsList = (body: object, { requestLoading = true } = {}) =>
  NetworkHelper.postJson(DishGoodsResp, "/goods/list", body, { requestLoading });

export const requestDishGoodsUnitList = (body: object) =>
  NetworkHelper.postJson(GoodsUnitRep, "/goods/unit/list", body);

/** One dish, as it is stored. */
export const requestDishGoods = (body: object) => NetworkHelper.postJson(DishResp, "/goods", body);

/** Makes a dish, or changes the one whose id is sent. */
export const requestDishGoodsSave = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/goods/save", body);

export const requestDishGoodsDel = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/goods/del", body);

/** Uploads a picture and returns its URL. */
export const requestUploadImg = (body: object) => NetworkHelper.postJson(UploadImgResp, "/upload/img", body);

// Categories
export const requestGoodsCategory = (body: object) =>
  NetworkHelper.postJson(DishCategoryInfoResp, "/goods/category", body);
/** Makes a category, or gives the one whose id is sent another name. */
export const requestGoodsCategorySave = (body: object) =>
  NetworkHelper.postJsonChange(BaseResp, "/goods/category/save", body);
export const requestGoodsCategoryDel = (body: object) =>
  NetworkHelper.postJsonChange(BaseResp, "/goods/category/del", body);

// Changes that are made from the dish lists
export const requestGoodsSort = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/goods/sort", body);
export const requestGoodsStockOption = (body: object) =>
  NetworkHelper.postJsonChange(BaseResp, "/goods/stock/option", body);
export const requestGoodsSkuSave = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/goods/sku/save", body);
export const requestGoodsStoreList = (body: object) => NetworkHelper.postJson(DishGoodsResp, "/goods/store/list", body);
