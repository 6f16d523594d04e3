import { route } from "#/router/path";
import { home } from "#/router/routes/home";

export default [
  route(home.homeMain, async () => (await import("./home_main_page")).HomeMainPage),
  route(home.home, async () => (await import("./home_page")).HomePage),
  route(home.homeApplySetPage, async () => (await import("./home_apply_set_page")).HomeApplySetPage),
  route(home.homeEditPage, async () => (await import("./home_data_edit_page")).HomeDataEditPage),
  route(home.assistant, async () => (await import("./assistant_page")).AssistantPage),
];
