import type { Goods } from "#/model/goods/goods_list_resp";
import type { Id } from "#/model/record";
import { type ListParams, Path, type StoreParams } from "#/router/path";
import { LinePath, PickerPath, SearchPath } from "#/router/stock_paths";

/** The store of the list from which a new stocktaking is begun. */
export interface InventoryStoreParams {
  merchantCode?: string | null;
  merchantName?: string | null;
}
export interface InventoryDetailParams {
  recordNo: string | null;
}
export interface InventorySelectParams {
  isEdit?: boolean;
}

/** Stocktaking and stock enquiry. The pages of a stocktaking close with true once it has changed, or may have. */
export const inventory = {
  inventoryManagerPage: new Path<StoreParams>("/inventoryManagerPage"),
  inventoryDetailPage: new Path<StoreParams & { goodsId: Id }>("/inventoryDetailPage"),
  inventoryRecordPage: new Path<StoreParams & { goodsBarcode: string | null }>("/inventoryRecordPage"),

  inventoryPhysicalListPage: new Path<ListParams>("/inventoryPhysicalListPage"),
  inventoryPhysicalDetailPage: new Path<InventoryDetailParams, true>("/inventoryPhysicalDetailPage"),
  inventoryPhysicalCreatePage: new Path<InventoryStoreParams, true>("/inventoryPhysicalCreatePage"),
  inventoryPhysicalEditPage: new Path<object, true>("/inventoryPhysicalEditPage"),
  inventoryPhysicalSelectPage: new Path<InventorySelectParams, true>("/inventoryPhysicalSelectPage"),
  inventoryGoodsManagerPage: new PickerPath("/inventoryGoodsManagerPage"),
  inventoryGoodsSearchPage: new SearchPath("/inventoryGoodsSearchPage"),
  inventoryGoodsEditPage: new LinePath<Goods>("/inventoryGoodsEditPage"),
  inventoryScanPage: new Path("/inventoryScanPage"),

  fastInventoryListPage: new Path<ListParams>("/fastInventoryListPage"),
  fastInventoryDetailPage: new Path<InventoryDetailParams, true>("/fastInventoryDetailPage"),
  fastInventoryCreatePage: new Path<InventoryStoreParams, true>("/fastInventoryCreatePage"),
  fastInventoryEditPage: new Path<object, true>("/fastInventoryEditPage"),
  fastInventorySelectPage: new Path<InventorySelectParams, true>("/fastInventorySelectPage"),
  fastInventoryGoodsManagerPage: new PickerPath("/fastInventoryGoodsManagerPage"),
  fastInventoryGoodsSearchPage: new SearchPath("/fastInventoryGoodsSearchPage"),
  fastInventoryGoodsEditPage: new LinePath<Goods>("/fastInventoryGoodsEditPage"),
  fastInventoryScanPage: new Path("/fastInventoryScanPage"),
};
