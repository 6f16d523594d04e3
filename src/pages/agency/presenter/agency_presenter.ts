import * as Requests from "#/api/network/requests/agency";
import { ofHeadOffice } from "#/api/request_data_factory";
import { ANY_SUCCESS, ONLY_0, okOrToast } from "#/common/base/base_presenter";
import { wholeList } from "#/common/base/page_readers";
import { loginInfo } from "#/global";
import { AgencyBean, type AgencyResp } from "#/model/agency/agency";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import { isSalesman } from "#/services/store_scope";

export async function queryRecordList(merchantName: string) {
  const operatorId = isSalesman() ? loginInfo().operatorId : undefined;
  const reply = await Requests.getInstitutionList({ ...ofHeadOffice(), operatorId, merchantName });
  return okOrToast(reply, ANY_SUCCESS) ? wholeList(reply.result?.merchantInfoList) : null;
}

const createAgencyBean = (merchantInfoId: Id, resp: AgencyResp, loginAcc: string) =>
  new AgencyBean({
    merchantCode: resp.merchantCode,
    merchantInfoId,
    agencyType: resp.merchantType,
    agencyName: resp.merchantName,
    agencyAreaId: resp.merchantAreaId,
    agencyArea: resp.merchantAreaName,
    provinceName: resp.provinceName ?? "",
    cityName: resp.cityName ?? "",
    areaName: resp.areaName ?? "",
    addressDetail: resp.address ?? "",
    contactPhone: resp.contactMobile ?? "",
    contactName: resp.contactName ?? "",
    introduceMerchantCode: resp.partnerMerchantCode,
    introduceMerchantName: resp.partnerMerchantName,
    loginAcc,
  });

export async function agencyDetail(merchantInfoId: Id) {
  const reply = await Requests.institutionDetail({ ...ofHeadOffice(), merchantInfoId });
  if (!okOrToast(reply, ONLY_0)) return null;
  if (!reply.resp) toast("机构未能加载");
  return reply.resp && createAgencyBean(merchantInfoId, reply.resp, reply.merchant?.loginName ?? "");
}

export async function selectArea() {
  const reply = await Requests.getAreaList(ofHeadOffice());
  return okOrToast(reply, ANY_SUCCESS) ? (reply.result ?? []) : [];
}

/** What a new institution and a changed one both send. */
function fieldsOf(bean: AgencyBean) {
  const { operatorId, operatorName } = loginInfo();
  return {
    ...ofHeadOffice(),
    partnerMerchantCode: bean.introduceMerchantCode,
    operatorId,
    operatorName,
    merchantType: bean.agencyType,
    merchantName: bean.agencyName,
    merchantAreaId: bean.agencyAreaId,
    provinceName: bean.provinceName,
    cityName: bean.cityName,
    areaName: bean.areaName,
    address: bean.addressDetail,
    loginName: bean.loginAcc,
    contactMobile: bean.contactPhone,
    contactName: bean.contactName,
  };
}

export async function saveAgency(bean: AgencyBean, password: string) {
  return okOrToast(await Requests.institutionSave({ ...fieldsOf(bean), password, confirmPassword: password }), ONLY_0);
}

export async function updateAgency(bean: AgencyBean) {
  const { merchantCode, merchantInfoId } = bean;
  return okOrToast(await Requests.institutionUpdate({ ...fieldsOf(bean), merchantCode, merchantInfoId }), ONLY_0);
}
