import { openReply } from "./base_resp";
import { id, int, list, part, real, record, sparse, text } from "./record";

/** A store's master record, as the head office keeps it. */
export class MerchantInfoList extends record({
  superMerchantCode: text,
  merchantCode: text,
  merchantName: text,
  status: int,
  stockType: int,
  merchantType: int,
  merchantCategoryId: id,
  merchantAreaId: id,
  currentCreditLimit: real,
  purchasePayWay: text,
  settleAddress: text,
  acountBank: text,
  acountNo: text,
  taxRegistrationNo: text,
  businessLicenseNo: text,
  cashAcountBank: text,
  acountPerson: text,
  cashAcountNo: text,
  address: text,
  email: text,
  contactName: text,
  contactMobile: text,
  area: text,
  personNumber: text,
  invoiceAddress: text,
  remark: text,
}) {}

export class MerchantGroup extends record({ merchantInfoList: sparse(list(part(() => MerchantInfoList))) }) {}

export class MerchantGroupResp extends openReply({ result: part(() => MerchantGroup) }) {}
