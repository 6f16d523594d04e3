import type { SupplierItem } from "#/model/supplier/supplier";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";

/** The supplier, as a row of a list's filter panel. */
export const supplierRow = () => ({
  key: "supplier" as const,
  label: "供应商",
  text: (supplier: SupplierItem | null) => supplier?.supplierName,
  pick: () => Application.pushForResult(Routes.supplierSelectedPage),
});
