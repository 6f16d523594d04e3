/*
 * Maps the stocktaking and stock routes to their pages, loading a page's module only when its
 * route is first needed. The stock pages come from a module each, while the physical and the fast
 * kind each keep their pages together in one.
 */
import { route } from "#/router/path";
import { Routes } from "#/router/routes";

/**
 * A function and not a started import, so the module is not fetched at startup. Repeated calls get
 * the same module instance, so the physical pages share one `goods` description and one `head`.
 */
const physical = () => import("./inventory_physical");
const fast = () => import("./fast_inventory");

/**
 * Route names need care. `inventoryDetailPage` and `inventoryRecordPage` belong to the stock of
 * goods, not to a stocktaking document, whose detail is `inventoryPhysicalDetailPage`. The scan
 * and goods routes without a prefix serve the physical kind; the fast kind has its own with the
 * prefix `fast`.
 */
export default [
  route(Routes.inventoryManagerPage, async () => (await import("./stock/inventory_manager_page")).InventoryManagerPage),
  route(Routes.inventoryDetailPage, async () => (await import("./stock/inventory_detail_page")).InventoryDetailPage),
  route(Routes.inventoryRecordPage, async () => (await import("./stock/inventory_record_page")).InventoryRecordPage),

  route(Routes.inventoryPhysicalListPage, async () => (await physical()).InventoryPhysicalListPage),
  route(Routes.inventoryPhysicalDetailPage, async () => (await physical()).InventoryPhysicalDetailPage),
  route(Routes.inventoryPhysicalCreatePage, async () => (await physical()).InventoryPhysicalCreatePage),
  route(Routes.inventoryPhysicalEditPage, async () => (await physical()).InventoryPhysicalEditPage),
  route(Routes.inventoryPhysicalSelectPage, async () => (await physical()).InventoryPhysicalSelectPage),
  route(Routes.inventoryScanPage, async () => (await physical()).InventoryPhysicalScanPage),
  route(Routes.inventoryGoodsManagerPage, async () => (await physical()).InventoryGoodsManagerPage),
  route(Routes.inventoryGoodsSearchPage, async () => (await physical()).InventoryGoodsSearchPage),
  route(Routes.inventoryGoodsEditPage, async () => (await physical()).InventoryGoodsEditPage),

  route(Routes.fastInventoryListPage, async () => (await fast()).FastInventoryListPage),
  route(Routes.fastInventoryDetailPage, async () => (await fast()).FastInventoryDetailPage),
  route(Routes.fastInventoryCreatePage, async () => (await fast()).FastInventoryCreatePage),
  route(Routes.fastInventoryEditPage, async () => (await fast()).FastInventoryEditPage),
  route(Routes.fastInventorySelectPage, async () => (await fast()).FastInventorySelectPage),
  route(Routes.fastInventoryScanPage, async () => (await fast()).FastInventoryScanPage),
  route(Routes.fastInventoryGoodsManagerPage, async () => (await fast()).FastInventoryGoodsManagerPage),
  route(Routes.fastInventoryGoodsSearchPage, async () => (await fast()).FastInventoryGoodsSearchPage),
  route(Routes.fastInventoryGoodsEditPage, async () => (await fast()).FastInventoryGoodsEditPage),
];
