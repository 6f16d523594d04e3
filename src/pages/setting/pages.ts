import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [route(Routes.setting, async () => (await import("./setting_page")).SettingPage)];
