import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.monitorListPage, async () => (await import("./monitor_list_page")).MonitorListPage),
  route(Routes.monitorAddPage, async () => (await import("./monitor_form_pages")).MonitorAddPage),
  route(Routes.monitorUpdatePage, async () => (await import("./monitor_form_pages")).MonitorUpdatePage),
];
