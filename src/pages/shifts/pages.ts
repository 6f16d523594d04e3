import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.shiftsManagerPage, async () => (await import("./shifts_manager_page")).ShiftsManagerPage),
  route(Routes.shiftsRecordsPage, async () => (await import("./shifts_records_page")).ShiftsRecordsPage),
  route(Routes.shiftsDetailsPage, async () => (await import("./shifts_details_page")).ShiftsDetailsPage),
];
