import { route } from "../../router/path";
import { Routes } from "../../router/routes";

export default [route(Routes.homeMain, async () => (await import("./home_main_page")).HomeMainPage)];
