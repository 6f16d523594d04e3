import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const lists = () => import("./suppliers_manager_page");

export default [
  route(Routes.suppliersManagerPage, async () => (await lists()).SuppliersManagerPage),
  route(Routes.supplierSelectedPage, async () => (await lists()).SupplierSelectedPage),
];
