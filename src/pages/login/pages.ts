import { route } from "#/router/path";
import { Routes } from "#/router/routes";
import { CateringLoginPage } from "./catering_login_page";

export default [
  // The first screen is in the entry bundle, not loaded lazily.
  route(Routes.cateringLogin, async () => CateringLoginPage),
  route(Routes.login, async () => (await import("./login_page")).LoginPage),
];
