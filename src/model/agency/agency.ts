import { institutionReply, openReply } from "#/model/base_resp";
import { id, int, list, part, record, text } from "#/model/record";

const listed = {
  merchantInfoId: id,
  merchantCode: text,
  merchantName: text,
  merchantType: int,
  contactName: text,
  contactMobile: text,
  provinceName: text,
  cityName: text,
  /** The district. */
  areaName: text,
  address: text,
};

/** An institution of the head office: a store, a warehouse, a supplier or a partner. */
export class Agency extends record(listed) {}

class AgencyResult extends record({ merchantInfoList: list(part(() => Agency)) }) {}

export class AgencyListResp extends openReply({ result: part(() => AgencyResult) }) {}

/** The same with its sales area and its introducer. */
export class AgencyResp extends record({
  ...listed,
  merchantAreaId: id,
  merchantAreaName: text,
  partnerMerchantCode: text,
  partnerMerchantName: text,
}) {}

class AgencyMerchant extends record({ loginName: text }) {}

export class AgencyDetailResp extends institutionReply({
  resp: part(() => AgencyResp),
  merchant: part(() => AgencyMerchant),
}) {}

export class AgencySaveResp extends institutionReply({}) {}

/** A sales area of the head office. */
export class AgencyArea extends record({ id, areaName: text }) {}

export class AgencyAreaListResp extends openReply({ result: list(part(() => AgencyArea)) }) {}

/** What the form edits. It never holds a password. */
export class AgencyBean extends record({
  merchantCode: text,
  merchantInfoId: id,
  agencyType: int,
  agencyName: text,
  agencyAreaId: id,
  agencyArea: text,
  provinceName: text,
  cityName: text,
  areaName: text,
  addressDetail: text,
  contactPhone: text,
  contactName: text,
  introduceMerchantCode: text,
  introduceMerchantName: text,
  loginAcc: text,
}) {}
