import { beforeEach, expect, test, vi } from "vitest";
import { AuthenticationInfo } from "#/model/property/authentication_info";
import { toasts } from "#/overlay/toast";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { CHOSEN_STORE, HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { settleAccreditationSave } from "./property_presenter";
import { WithdrawalPageState } from "./withdrawal_page_state";

vi.mock("#/common/widgets/comm_dialog", () => ({ confirm: vi.fn(), showAgreeDialog: vi.fn() }));
beforeEach(() => signInAs(HEAD_OFFICE));

const SUBMIT = "settle/withdraw/submit";
const certified = (status: number) => ({
  code: "SUCCESS",
  result: { status, bankCard: "6214", withdrawPassword: "pw" },
});

async function open(amount: string, replies: Parameters<typeof fakeBackend>[0] = {}) {
  const backend = fakeBackend({ "settle/accreditation": certified(1), ...replies });
  const state = new WithdrawalPageState(CHOSEN_STORE, 20.25);
  await state.certification.load();
  state.amount = amount;
  return { state, ...backend };
}

test.each([
  [0, "", "请完善到账账户"],
  [1, "", "提现金额不能为空"],
  [1, "20.254", "提现金额不能大于最大提金额"],
  [1, "abc", "提现金额不能小于0"],
  [1, "1e1", "请输入正确的提现金额"],
  [1, "12.345", "请输入正确的提现金额"],
  [1, " 5 ", "请输入正确的提现金额"],
])("with status %i the amount '%s' is not sent: %s", async (status, amount, message) => {
  const { state } = await open(amount, { "settle/accreditation": certified(status) });
  expect(await state.submit()).toBeUndefined();
  expect(toasts.current?.text).toBe(message);
});

test("the amount goes out as typed, from the chosen store, and a refusal brings the limit up to date", async () => {
  const { state, sent, requests } = await open("020.25", {
    [SUBMIT]: { code: "FAILED", subMsg: "余额不足" },
    "settle/account": {
      code: "SUCCESS",
      list: [5, 7].map((availableBalance) => ({ accountType: 1, availableBalance })),
    },
  });
  await state.submit();
  expect(toasts.current).toMatchObject({ outcome: "failed", text: "余额不足", amount: "￥20.25" });
  expect(sent(SUBMIT)).toMatchObject([{ withdrawAmount: "020.25", withdrawPassword: "pw", withdrawType: "0" }]);
  expect(requests.map(({ params }) => params.merchantCode)).toEqual(["S2", "S2", "S2"]);
  expect(state.maximum).toBe("7.00");
});

test("a card is submitted for the chosen store", async () => {
  const { sent } = fakeBackend({ "settle/accreditationSave": { code: "SUCCESS" } });
  await settleAccreditationSave(CHOSEN_STORE, new AuthenticationInfo({ bankCard: "6214" }));
  expect(sent("settle/accreditationSave")).toMatchObject([{ merchantCode: "S2", bankCard: "6214" }]);
});

test("the card form never opens blank for want of a response, and never gets the password", async () => {
  const { state, replies } = await open("", { "settle/accreditation": NO_ANSWER });
  expect(await state.recordForForm()).toBeNull();
  replies["settle/accreditation"] = certified(1);
  expect(await state.recordForForm()).toMatchObject({ bankCard: "6214", withdrawPassword: "" });
});

test.each([
  ["广东省", "深圳市", "广东省 深圳市"],
  ["广东省 深圳市", "深圳市", "广东省 深圳市"],
  ["重庆市", "", "重庆市"],
])("the region of %s and '%s' reads %s", (bankProvince, bankCity, region) => {
  expect(new AuthenticationInfo({ bankProvince, bankCity }).region).toBe(region);
});
