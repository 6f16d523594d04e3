import type { SupplierItem } from "#/model/supplier/supplier";
import { Path } from "#/router/path";

/** Suppliers. */
export const supplier = {
  suppliersManagerPage: new Path("/suppliersManagerPage"),
  supplierSelectedPage: new Path<object, SupplierItem>("/supplierSelectedPage"),
};
