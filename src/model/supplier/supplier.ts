import { openReply, retailList } from "#/model/base_resp";
import { id, int, part, record, text } from "#/model/record";

/** A supplier in the list, and what the picker closes with. */
export class SupplierItem extends record({ supplierId: id, supplierCode: text, supplierName: text }) {}

export class SupplierListResp extends openReply({ result: retailList(() => SupplierItem) }) {}

export class SupplierDetail extends record({
  supplierName: text,
  address: text,
  contactName: text,
  contactMobile: text,
  /** The day of the month on which it is paid. */
  invoiceDay: int,
  acountBank: text,
  acountNo: text,
  businessLicenseNo: text,
  acountPerson: text,
  settleType: int,
}) {}

export class SupplierDetailResp extends openReply({ result: part(() => SupplierDetail) }) {}
