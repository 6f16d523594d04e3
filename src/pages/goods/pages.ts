import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const brands = () => import("./brand/brand_manager_page");
const units = () => import("./unit/unit_manager_page");
const searches = () => import("./goods_search_page");

export default [
  route(Routes.goodsManagerPage, async () => (await import("./goods_manager_page")).GoodsManagerPage),
  route(Routes.goodsAddPage, async () => (await import("./goods_add_page")).GoodsAddPage),
  route(Routes.goodsEditPage, async () => (await import("./goods_edit_page")).GoodsEditPage),
  route(Routes.goodsSearchPage, async () => (await searches()).GoodsSearchPage),
  route(Routes.goodsStockSearchPage, async () => (await searches()).GoodsStockSearchPage),
  route(Routes.brandSelectedPage, async () => (await brands()).BrandSelectedPage),
  route(Routes.brandManagerPage, async () => (await brands()).BrandManagerPage),
  route(Routes.unitSelectedPage, async () => (await units()).UnitSelectedPage),
  route(Routes.unitManagerPage, async () => (await units()).UnitManagerPage),
];
