import type { Id } from "#/model/record";
import { Path, type StoreParams } from "#/router/path";

/** Stocktaking and stock enquiry. */
export const inventory = {
  inventoryManagerPage: new Path<StoreParams>("/inventoryManagerPage"),
  inventoryDetailPage: new Path<StoreParams & { goodsId: Id }>("/inventoryDetailPage"),
  inventoryRecordPage: new Path<StoreParams>("/inventoryRecordPage"),
  inventoryPhysicalListPage: new Path<StoreParams>("/inventoryPhysicalListPage"),
  inventoryPhysicalDetailPage: new Path<StoreParams>("/inventoryPhysicalDetailPage"),
  inventoryPhysicalCreatePage: new Path<StoreParams>("/inventoryPhysicalCreatePage"),
  inventoryPhysicalEditPage: new Path("/inventoryPhysicalEditPage"),
  inventoryPhysicalSelectPage: new Path<StoreParams>("/inventoryPhysicalSelectPage"),
  inventoryGoodsManagerPage: new Path<StoreParams>("/inventoryGoodsManagerPage"),
  inventoryGoodsSearchPage: new Path<StoreParams>("/inventoryGoodsSearchPage"),
  inventoryGoodsEditPage: new Path<StoreParams>("/inventoryGoodsEditPage"),
  inventoryScanPage: new Path<StoreParams>("/inventoryScanPage"),
  fastInventoryScanPage: new Path<StoreParams>("/fastInventoryScanPage"),
  fastInventoryListPage: new Path<StoreParams>("/fastInventoryListPage"),
  fastInventoryDetailPage: new Path<StoreParams>("/fastInventoryDetailPage"),
  fastInventoryCreatePage: new Path<StoreParams>("/fastInventoryCreatePage"),
  fastInventoryEditPage: new Path("/fastInventoryEditPage"),
  fastInventorySelectPage: new Path<StoreParams>("/fastInventorySelectPage"),
  fastInventoryGoodsManagerPage: new Path<StoreParams>("/fastInventoryGoodsManagerPage"),
  fastInventoryGoodsEditPage: new Path<StoreParams>("/fastInventoryGoodsEditPage"),
  fastInventoryGoodsSearchPage: new Path<StoreParams>("/fastInventoryGoodsSearchPage"),
};
