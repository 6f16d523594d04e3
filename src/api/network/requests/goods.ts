import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { BrandResp } from "#/model/goods/brand_list_resp";
import { CategoryResp } from "#/model/goods/category_list_resp";
import { GoodsResp } from "#/model/goods/goods_list_resp";
import { GoodsAddResp, GoodsMiniResp, GoodsQueryResp } from "#/model/goods/goods_query_resp";
import { IntoOutDetailResp } from "#/model/goods/into_out_detail_resp";
import { FastInventoryGoodsResp, InventoryGoodsMsgResp, InventoryGoodsResp } from "#/model/goods/inventory_goods_resp";
import { UnitResp } from "#/model/goods/unit_list_resp";

/** With the loading mask, for requests that the user waits for. */
const masked = { baseUrl: Api.LS_BASE_URL, requestLoading: true };
/** Without the mask, for lists and searches, which have their own loading indicator. */
const plain = { baseUrl: Api.LS_BASE_URL };

export const addGoods = (params: Params) => NetworkHelper.postChange(GoodsAddResp, "retail/goods/save", params, masked);
export const updateGoods = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/goods/update", params, masked);
export const addPackageGoods = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/package/save", params, masked);
export const queryGoods = (params: Params) => NetworkHelper.post(GoodsQueryResp, "retail/goods/get", params, masked);
export const queryGoodsByBarcode = (params: Params) =>
  NetworkHelper.post(GoodsQueryResp, "retail/goods/getByBarcode", params, masked);
export const requestGoodsList = (params: Params) => NetworkHelper.post(GoodsResp, "retail/goods/list", params, plain);
export const requestStockStatistics = (params: Params) =>
  NetworkHelper.post(GoodsResp, "retail/stock/stockStatistics", params, plain);
/** The public goods library, which knows what others sell under a barcode. */
export const queryGoodsMini = (barcode: string) => NetworkHelper.post(GoodsMiniResp, "goods/miniInfo", { barcode });

// For the stock documents
export const queryGoodsMessageList = (params: Params) =>
  NetworkHelper.post(GoodsResp, "retail/check/getGoodsMessageList", params, plain);
export const queryGoodsMessage = (params: Params) =>
  NetworkHelper.post(InventoryGoodsMsgResp, "retail/check/queryGoodsMessage", params, plain);
export const queryGoodsMessageByBarcode = (params: Params) =>
  NetworkHelper.post(InventoryGoodsResp, "retail/check/queryGoodsMessageByBarcode", params, masked);
export const getAllPackageByBarcode = (params: Params) =>
  NetworkHelper.post(FastInventoryGoodsResp, "retail/goods/getAllPackageByBarcode", params, masked);
export const requestRetailBatchNumberPage = (params: Params) =>
  NetworkHelper.post(IntoOutDetailResp, "retail/batchNumber/getRetailBatchNumberPage", params, plain);

// Categories, brands and units
export const requestCategoryList = (params: Params) =>
  NetworkHelper.post(CategoryResp, "category/list", params, masked);
export const requestCategoryCreate = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "category/create", params, masked);
export const requestCategoryUpdate = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "category/update", params, masked);
export const requestCategoryDel = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "category/del", params, masked);
export const requestBrandList = (params: Params) => NetworkHelper.post(BrandResp, "brand/list", params, plain);
export const requestSaveBrand = (params: Params) => NetworkHelper.postChange(BaseResp, "brand/save", params, masked);
export const requestEditBrand = (params: Params) => NetworkHelper.postChange(BaseResp, "brand/edit", params, masked);
export const requestUpdateBrand = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "brand/update", params, masked);
export const requestUnitList = (params: Params) => NetworkHelper.post(UnitResp, "retail/unit/list", params, plain);
export const requestSaveUnit = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/unit/save", params, masked);
export const requestDelUnit = (params: Params) => NetworkHelper.postChange(BaseResp, "retail/unit/del", params, masked);
