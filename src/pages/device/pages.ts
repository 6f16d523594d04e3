import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.deviceManagementPage, async () => (await import("./device_management_page")).DeviceManagementPage),
  route(Routes.addPrinterPage, async () => (await import("./add_printer_page")).AddPrinterPage),
];
