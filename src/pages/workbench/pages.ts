import { route } from "../../router/path";
import { Routes } from "../../router/routes";

export default [
  route(Routes.storeAuthWebPage, async () => (await import("./store_auth_web_page")).StoreAuthWebPage),
  route(Routes.assetsWebPage, async () => (await import("./assets_web_page")).AssetsWebPage),
];
