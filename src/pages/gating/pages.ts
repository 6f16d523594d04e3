import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.gatingListPage, async () => (await import("./gating_list_page")).GatingListPage),
  route(Routes.gatingAddPage, async () => (await import("./gating_form_pages")).GatingAddPage),
  route(Routes.gatingUpdatePage, async () => (await import("./gating_form_pages")).GatingUpdatePage),
];
