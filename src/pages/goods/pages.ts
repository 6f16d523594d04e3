import { route } from "../../router/path";
import { Routes } from "../../router/routes";

export default [route(Routes.goodsManagerPage, async () => (await import("./goods_manager_page")).GoodsManagerPage)];
