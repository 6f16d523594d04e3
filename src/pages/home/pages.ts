import { route } from "../../router/path";
import { Routes } from "../../router/routes";

export default [
  route(Routes.homeMain, async () => (await import("./home_main_page")).HomeMainPage),
  route(Routes.home, async () => (await import("./home_page")).HomePage),
  route(Routes.homeApplySetPage, async () => (await import("./home_apply_set_page")).HomeApplySetPage),
  route(Routes.homeEditPage, async () => (await import("./home_data_edit_page")).HomeDataEditPage),
  route(Routes.assistant, async () => (await import("./assistant_page")).AssistantPage),
];
