import { type Answers, success } from "../answer";
import { ACCOUNTS } from "../data/accounts";
import { addInstitution, changeInstitution, INSTITUTIONS, institutionOf, SALES_AREAS } from "../data/institutions";
import { type Params, unsigned } from "../stock_answer";

const done = (more: object = {}) => ({ code: 0, msg: "success", ...more });
const refuse = (msg: string) => ({ code: 500, msg });

const ownOf = (params: Params) => INSTITUTIONS.filter((one) => one.superMerchantCode === params.superMerchantCode);
const find = (params: Params) => ownOf(params).find((one) => String(one.merchantInfoId) === params.merchantInfoId);
const areaOf = (id: unknown) => SALES_AREAS.find((area) => area.id === Number(id));

/** What both a save and an update set. */
const fieldsOf = (params: Params) => ({
  merchantName: params.merchantName,
  merchantType: Number(params.merchantType),
  merchantAreaId: Number(params.merchantAreaId),
  partnerMerchantCode: params.partnerMerchantCode,
  operatorId: Number(params.operatorId),
  provinceName: params.provinceName,
  cityName: params.cityName,
  areaName: params.areaName,
  address: params.address,
  contactName: params.contactName,
  contactMobile: params.contactMobile,
});

function faultOf(params: Params) {
  if (!params.merchantName?.trim()) return "机构名称不能为空";
  if (!/^[0-7]$/.test(params.merchantType)) return "机构属性不正确";
  if (!areaOf(params.merchantAreaId)) return "机构区域不存在";
  return institutionOf(params.partnerMerchantCode) ? null : "介绍人不存在";
}

function loginFaultOf({ loginName = "", password = "", confirmPassword }: Params) {
  if (loginName.length < 6) return "登录账号不能少于6位";
  const taken = [...INSTITUTIONS.map((one) => one.loginName), ...ACCOUNTS.map(({ userName }) => userName)];
  if (taken.includes(loginName)) return "登录账号已存在";
  if (password.length < 6) return "登录密码不能少于6位";
  return password === confirmPassword ? null : "两次输入的密码不一致";
}

export default {
  "retail retail/merchantInfo/listByApp": unsigned((params) => {
    const merchantInfoList = ownOf(params)
      .filter(({ merchantName }) => merchantName.includes(params.merchantName ?? ""))
      .filter(({ operatorId }) => !params.operatorId || String(operatorId) === params.operatorId)
      .map(({ loginName: _, ...listed }) => listed);
    return success({ result: { merchantInfoList } });
  }),

  "retail retail/area/getAreaList": unsigned(({ superMerchantCode }) =>
    success({ result: superMerchantCode === "H001" ? SALES_AREAS : [] }),
  ),

  "institutions retail/institution/detailByApp": unsigned((params) => {
    const found = find(params);
    if (!found) return refuse("机构不存在");
    const { loginName, ...resp } = found;
    const merchantAreaName = areaOf(resp.merchantAreaId)?.areaName;
    const partnerMerchantName = institutionOf(resp.partnerMerchantCode)?.merchantName;
    return done({ resp: { ...resp, merchantAreaName, partnerMerchantName }, merchant: { loginName } });
  }),

  "institutions retail/institution/saveByApp": unsigned((params) => {
    const fault = faultOf(params) ?? loginFaultOf(params);
    if (fault) return refuse(fault);
    addInstitution({ ...fieldsOf(params), superMerchantCode: params.superMerchantCode, loginName: params.loginName });
    return done();
  }),

  "institutions retail/institution/updateByApp": unsigned((params) => {
    const found = find(params);
    if (!found || found.merchantCode !== params.merchantCode) return refuse("机构不存在");
    const fault = faultOf(params);
    if (fault) return refuse(fault);
    changeInstitution(found, fieldsOf(params));
    return done();
  }),
} satisfies Answers;
