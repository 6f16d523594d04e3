import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.agencyListPage, async () => (await import("./agency_list_page")).AgencyListPage),
  route(Routes.agencyCreatePage, async () => (await import("./agency_create_page")).AgencyCreatePage),
];
