import { Global } from "#/global";
import type { SupplierItem } from "#/model/supplier/supplier";
import { storeRow } from "#/widgets/filter/condition_popup";
import { supplierRow } from "#/widgets/filter/supplier_row";
import { wheelPeriod } from "#/widgets/filter/wheel_period";
import type { ListQuery } from "#/widgets/record_list/declaration";
import type { ListFilter } from "./presenter/return_presenter";

// The filter panel that the list of returns and the picker of stock-in documents share.

export interface BySupplier {
  supplier: SupplierItem | null;
}

/** `ofOneStore`: for documents of the return's own store. */
export const returnFilter = ({ ofOneStore = !Global.isHeadOffice } = {}) => ({
  filter: { period: wheelPeriod, rows: ofOneStore ? [supplierRow()] : [supplierRow(), storeRow()] },
  initial: { supplier: null },
});

export const listFilterOf = ({ text, supplier, startDate, endDate }: ListQuery<BySupplier>): ListFilter => ({
  recordNo: text,
  supplierCode: supplier?.supplierCode,
  startTime: startDate,
  endTime: endDate,
});
