// @vitest-environment happy-dom
import { beforeEach, expect, test } from "vitest";
import { toasts } from "#/overlay/toast";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { AgencyCreateState } from "./agency_create_page_state";
import { agencyDetail, queryRecordList } from "./presenter/agency_presenter";

const SAVE = "retail/institution/saveByApp";
const UPDATE = "retail/institution/updateByApp";
const DETAIL = "retail/institution/detailByApp";
const COMMON = { appId: "H", superMerchantCode: "H", operatorId: "7" };

beforeEach(() => signInAs(HEAD_OFFICE));

test("a new institution is asked for one thing after the other, and only the code 0 saves it", async () => {
  const backend = fakeBackend({ [SAVE]: { code: "SUCCESS", msg: "不行" } });
  const state = new AgencyCreateState();
  const steps = [
    ["请选择机构区域", state.bean, { agencyArea: "闽南区", agencyAreaId: 11 }],
    ["请选择省/市/县", state.bean, { provinceName: "福建省" }],
    ["请选择介绍人", state.bean, { introduceMerchantCode: "S1" }],
    ["请输入机构名称", state.bean, { agencyName: "二号店" }],
    ["请输入详细地址", state.bean, { addressDetail: "1号" }],
    ["请输入联系人", state.bean, { contactName: " " }],
    ["请输入联系人电话", state.bean, { contactPhone: "139" }],
    ["请输入登录账号", state.bean, { loginAcc: "two" }],
    ["请输入登录密码", state, { password: "abc123" }],
    ["请输入确认密码", state, { confirmation: "abc124" }],
    ["密码不一致", state, { confirmation: "abc123" }],
  ] as const;
  for (const [message, owner, values] of steps) {
    expect(await state.save()).toBeUndefined();
    expect(toasts.current?.text).toBe(message);
    Object.assign(owner, values);
  }
  expect((await state.save())?.state).toBe("refused");
  backend.replies[SAVE] = { code: "0" };
  expect((await state.save())?.state).toBe("done");
  expect(backend.sent(SAVE)[1]).toEqual({
    ...COMMON,
    partnerMerchantCode: "S1",
    merchantType: "7",
    merchantName: "二号店",
    merchantAreaId: "11",
    provinceName: "福建省",
    address: "1号",
    loginName: "two",
    password: "abc123",
    confirmPassword: "abc123",
    contactMobile: "139",
    contactName: " ",
  });
});

test("an unchanged institution goes back as it came, without a password", async () => {
  const texts = {
    merchantCode: "S2",
    merchantName: "二号店",
    partnerMerchantCode: "S1",
    provinceName: "福建省",
    cityName: "厦门市",
    areaName: "思明区",
    address: "1号",
    contactName: "赵一",
    contactMobile: "139",
  };
  const resp = {
    ...texts,
    merchantInfoId: 9,
    merchantType: 0,
    merchantAreaId: 11,
    merchantAreaName: "闽南区",
    operatorId: 3,
  };
  const backend = fakeBackend({
    [DETAIL]: { code: 0, resp, merchant: { loginName: "two" } },
    [UPDATE]: { code: 0 },
  });
  await new AgencyCreateState((await agencyDetail(9))!).save();
  expect(backend.sent(UPDATE)).toEqual([
    { ...COMMON, ...texts, merchantInfoId: "9", merchantType: "0", merchantAreaId: "11", loginName: "two" },
  ]);
  expect(toasts.current?.text).toBe("修改成功");
});

test("a change leaves what another device has changed since, and is not sent if that cannot be read", async () => {
  const stored = { merchantCode: "S2", merchantName: "二号店", merchantAreaName: "闽南区" };
  const place = { provinceName: "福建省", cityName: "厦门市", areaName: "思明区", address: "1号" };
  const contact = { partnerMerchantCode: "S1", contactName: "赵一", contactMobile: "139" };
  const detail = (changed: object) => ({ code: 0, resp: { ...stored, ...place, ...contact, ...changed } });
  const backend = fakeBackend({ [DETAIL]: detail({}), [UPDATE]: { code: 0 } });
  const state = new AgencyCreateState((await agencyDetail(9))!);
  Object.assign(state.bean, { agencyName: "三号店", areaName: "湖里区" });

  backend.replies[DETAIL] = NO_ANSWER;
  expect((await state.save())?.state).toBe("refused");
  expect(backend.sent(UPDATE)).toEqual([]);

  backend.replies[DETAIL] = detail({ contactName: "钱二", provinceName: "重庆市", cityName: "重庆市" });
  expect((await state.save())?.state).toBe("done");
  expect(backend.sent(UPDATE)[0]).toMatchObject({
    ...place,
    areaName: "湖里区",
    merchantName: "三号店",
    contactName: "钱二",
    merchantInfoId: "9",
  });
});

test.each([
  [0, 0, "7"],
  [0, 1, undefined],
  [2, 0, undefined],
])("only a salesman's list is narrowed to their own: role %i, isManager %i", async (role, isManager, operatorId) => {
  signInAs({ retail: { role, isManager } });
  const backend = fakeBackend({ "retail/merchantInfo/listByApp": { code: "200" } });
  expect((await queryRecordList(""))?.rows).toEqual([]);
  expect(backend.requests[0]?.params).toEqual({ ...COMMON, operatorId });
});
