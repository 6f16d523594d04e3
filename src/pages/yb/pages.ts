import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.ybBindingPage, async () => (await import("./yb_binding_store_page")).YbBindingStorePage),
  route(Routes.ybBindingFormPage, async () => (await import("./yb_binding_page")).YbBindingPage),
];
