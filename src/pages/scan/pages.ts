/*
 * Ties the scan route to its page, whose module is imported on demand.
 */
import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [route(Routes.scanPage, async () => (await import("./scan_page")).ScanPage)];
