import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.workbench, async () => (await import("./workbench_page")).WorkbenchPage),
  route(Routes.storeAuthWebPage, async () => (await import("./store_auth_web_page")).StoreAuthWebPage),
  route(Routes.assetsWebPage, async () => (await import("./assets_web_page")).AssetsWebPage),
  route(
    Routes.takeawayStoreManagerPage,
    async () => (await import("./takeaway_store_manager_page")).TakeawayStoreManagerPage,
  ),
  route(Routes.tikTokPoiBindPage, async () => (await import("./tiktok_poi_bind_page")).TikTokPoiBindPage),
];
