import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.deskManagementPage, async () => (await import("./desk_management_page")).DeskManagementPage),
  route(Routes.areaManagePage, async () => (await import("./area_manage_page")).AreaManagePage),
  route(Routes.tableManagePage, async () => (await import("./table_manage_page")).TableManagePage),
  route(Routes.addTablePage, async () => (await import("./add_table_page")).AddTablePage),
  route(Routes.batchAddTablePage, async () => (await import("./batch_add_table_page")).BatchAddTablePage),
];
