// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from "vitest";
import { confirm } from "#/common/widgets/comm_dialog";
import { Items } from "#/model/member/coupon_resp";
import { changeOf, OrderDetails } from "#/model/member/member_record_resp";
import { Member } from "#/model/member/member_resp";
import { toasts } from "#/overlay/toast";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { Digits } from "#/utils/json";
import { getDiscountStr, getExpirationDate, getLimitStr } from "./coupon/coupon_texts";
import { MemberGiveCouponPageState } from "./coupon/member_give_coupon_page_state";
import { MemberChooseLabelPageState } from "./label/member_choose_label_page_state";
import { MemberEditPageState } from "./member_edit_page_state";
import { MemberNewDetailPageState } from "./member_new_detail_page_state";
import * as MemberPresenter from "./member_presenter";
import { MemberPointModifyPageState } from "./point/member_point_modify_page_state";
import { cashRecharge } from "./storage/cash_recharge";

// Vitest hoists this call above the imports, so the page states already get these dialogs when
// they load. Both say yes by default, which lets a save or a gift run through without a user.
vi.mock("#/common/widgets/comm_dialog", () => ({
  confirm: vi.fn(async () => true),
  // Unlike confirm, this is no vi.fn, so a single test cannot change its answer with
  // mockResolvedValueOnce.
  showAgreeDialog: async () => true,
}));

/**
 * Nineteen digits are more than a JavaScript number holds exactly, so the id is kept as Digits.
 * The requests below must carry exactly this text, and a rounded id would fail them.
 */
const ID = "1873264590127364101";
const memberId = Digits.of(ID);
const member = new Member({ memberId, memberCardNo: "880", memberName: "王若溪" });
const success = (more = {}) => ({ code: "SUCCESS", msg: "成功", ...more });
const REFUSED = { code: "FAILED", msg: "不行" };
/**
 * The random text and the signature are matched as any string, so the tests do not depend on how
 * they are made, only on their being sent.
 */
const SIGNED = { appId: "H", random: expect.any(String), sign: expect.any(String) };

// Signing in anew before each test undoes the head office sign-in that one of the tests makes.
beforeEach(() => signInAs({ retail: { merchantId: 1001 } }));

test("a success without a member keeps the one shown, whose empty name gives way to the nickname", async () => {
  const backend = fakeBackend({ "member/get": success() });
  // With 30 spent but 0 orders, a plain division would give Infinity. The average must then read
  // "0.00".
  const facts = { memberName: "", nickName: "若溪", accumulationConsume: 30, consumTimes: 0 };
  const state = new MemberNewDetailPageState(new Member({ ...member, ...facts }));
  await state.reload();
  expect([state.name, state.average]).toEqual(["若溪", "0.00"]);
  // The detail page's state asks with the card number next to the id, because it overrides
  // asksByCard.
  expect(backend.sent("member/get")).toEqual([{ ...SIGNED, memberId: ID, memberCardNo: "880" }]);
});

test("after a change, points that cannot be read again are not shown, here or on the next page", async () => {
  const backend = fakeBackend({
    login: success({ permissionJson: { pointConfig: "0" } }),
    "member/get": success({ member: { memberId, point: 805 } }),
    "member/modify": success(),
  });
  const state = new MemberPointModifyPageState(member);
  await state.reload();
  expect(state.points).toBe("805");

  // From here the change itself still succeeds, but the read after it gets no answer. The 805
  // known so far is then outdated, so it must give way to "--".
  backend.replies["member/get"] = NO_ANSWER;
  state.modPoint = 50;
  await state.send();
  expect([state.points, toasts.current?.text]).toEqual(["--", "成功"]);
  // The next page gets nothing but state.member, so the fact that the points are unknown has to
  // travel with the member and not stay in the state that lost them.
  expect(new MemberNewDetailPageState(state.member).points).toBe("--");
});

// Each row has a title, what is typed, and the outcome: an object holds the fields expected in the
// request, a string is the toast that stops the save. In the untouched row, sex 0 maps to an empty
// text and the unchanged remark to null, so neither is sent. In the changed row, "女" has index 1
// in SEXES and goes out as "2".
test.each([
  ["untouched", {}, { name: "王若溪", birthday: "1990-03-08 00:00:00" }],
  [
    "changed",
    { sex: "女", remark: "靠窗", birthday: "1991-01-02" },
    { name: "王若溪", sex: "2", remark: "靠窗", birthday: "1991-01-02" },
  ],
  ["without its name", { name: " " }, "请输入会员姓名"],
  ["without its remark", { remark: "" }, "请输入备注内容"],
])("the edit form is saved %s", async (_, typed, outcome) => {
  const stored = {
    memberName: "王若溪",
    sex: 0,
    levelId: 5,
    birthday: "1990-03-08 00:00:00",
    remark: "不吃香菜",
  };
  const backend = fakeBackend({ "member/get": success({ member: stored }), "member/modify": success() });
  const state = new MemberEditPageState(member);
  // Writing into the loaded form takes the place of typing, as save() reads its values from there.
  Object.assign((await state.form.load())!, typed);
  await state.save();
  const always = { ...SIGNED, merchantCode: "H", shopNo: "S1", memberId: ID, memberLevelId: "5" };
  // A string outcome means that no request at all may have gone out, not just that a toast was
  // shown.
  expect(backend.sent("member/modify")).toEqual(typeof outcome === "string" ? [] : [{ ...always, ...outcome }]);
  if (typeof outcome === "string") expect(toasts.current?.text).toBe(outcome);
});

test("a new name leaves the level that another till has given meanwhile, also after a refusal", async () => {
  const backend = fakeBackend({
    "member/get": success({ member: { memberId, levelId: 5 } }),
    "member/modify": REFUSED,
  });
  const state = new MemberEditPageState(member);
  (await state.form.load())!.name = "王溪";
  // The form was opened with level 5, and the user touches only the name. Each save reads the
  // member again, so the level sent is 6 and then 7. The refused first save must leave both the
  // typed name and the values it is compared with intact.
  for (const levelId of [6, 7]) {
    backend.replies["member/get"] = success({ member: { memberId, levelId } });
    await state.save();
  }
  expect(backend.sent("member/modify")).toMatchObject([
    { name: "王溪", memberLevelId: "6" },
    { name: "王溪", memberLevelId: "7" },
  ]);
});

test("points are sent with their sign, never as 0, and not a second time after a lost response", async () => {
  const backend = fakeBackend({
    login: success({ permissionJson: { pointConfig: "0" } }),
    "member/modify": NO_ANSWER,
    "member/get": success(),
  });
  const state = new MemberPointModifyPageState(member);
  // Zero is stopped before sending: the only request expected at the end is the one with "-50".
  state.modPoint = 0;
  await state.send();
  expect(toasts.current?.text).toBe("请输入积分");
  Object.assign(state, { modPoint: -50, remark: "兑换" });
  await state.send();
  // The first request may have been booked although its response was lost, so sending the same
  // change again must not lead to a second request.
  await state.send();
  expect(backend.sent("member/modify")).toEqual([
    { ...SIGNED, merchantCode: "H", shopNo: "S1", memberId: ID, remark: "兑换", modPoint: "-50", operatorId: "7" },
  ]);
});

test("a page of points needs no code, but a refused one is told and is no page", async () => {
  // This reply carries no code at all and still counts as a page. The refused one below has an
  // empty points list, yet must come back as null, so that a refusal cannot pass for a member
  // without records.
  const backend = fakeBackend({ "member/getList": { totalCount: 1, points: [{ point: 50 }] } });
  expect(await MemberPresenter.queryMemberPointList(member, 1)).toMatchObject({ rows: [{ point: 50 }], total: 1 });
  backend.replies["member/getList"] = { ...REFUSED, points: [] };
  expect(await MemberPresenter.queryMemberPointList(member, 1)).toBeNull();
  expect(toasts.current?.text).toBe("不行");
});

test("coupons are given in the backend's own form, and once even when the list cannot be read again", async () => {
  const items = [15, 16, 17].map((cardId) => ({ cardTemplate: { cardId } }));
  const backend = fakeBackend({ "merchant/couponList": success({ items }), "market/sendPrize": REFUSED });
  const state = new MemberGiveCouponPageState(memberId);
  await state.coupons.load();
  // The second coupon is chosen before the first, but the expected text lists 15 before 16: the
  // order follows the list, not the taps. Coupon 17 has no count and is left out.
  state.setCount(state.coupons.rows[1]!, 1);
  state.setCount(state.coupons.rows[0]!, 2);
  await state.send();
  // The gift now succeeds, but the list cannot be read after it. The second send repeats the
  // refused gift with its counts kept; the third must send nothing, since the coupons are already
  // given.
  Object.assign(backend.replies, { "merchant/couponList": NO_ANSWER, "market/sendPrize": success() });
  await state.send();
  await state.send();
  // The expected text has keys without quotes and a space after each colon and comma, so
  // JSON.stringify would not produce it.
  const gift = { ...SIGNED, memberIds: ID, giveCoupon: "[{count: 2, cardId: 15}, {count: 1, cardId: 16}]" };
  expect(backend.sent("market/sendPrize")).toEqual([gift, gift]);
  expect(toasts.current?.text).toBe("成功"); // not hidden by "请选择要赠送的优惠券"
});

test("only a store's operator asks for the coupons of one store", async () => {
  const backend = fakeBackend({ "coupon/couponList": success() });
  await MemberPresenter.requestCouponList(memberId, 5);
  // From a store's sign-in the request names store 1001; from the head office the field must be
  // missing, not empty.
  signInAs({ retail: { ...HEAD_OFFICE.retail, merchantId: 1000 } });
  await MemberPresenter.requestCouponList(memberId, 5);
  expect(backend.sent("coupon/couponList").map((sent) => sent.suitMerchantId)).toEqual(["1001", undefined]);
});

// The text joins worth, limit and expiry with spaces, so a coupon without a worth starts with a
// space. Date type 1 takes the template's endTime, 2 the coupon's own endDate, and 0 or none reads
// as lasting forever although both dates are set. A specialPrice counts for type 8, while type 0
// shows the reduceCost of 20.
test.each([
  [{ discount: 8.5, type: 2, leastCost: 50, dateType: 1 }, "8.5折 满50.0元可用 2023-05-01"],
  [{ discount: 0, reduceCost: 5, dateType: 2 }, " 优惠券 2024-02-03"],
  [{ type: 2, leastCost: 0, dateType: 0 }, "兑换券 优惠券 永久有效"],
  [{ type: 8, specialPrice: 9.9, reduceCost: 5 }, "9.9元 优惠券 永久有效"],
  [{ type: 0, specialPrice: 9.9, reduceCost: 20 }, "20.0元 优惠券 永久有效"],
])("the coupon %j reads %s", (template, texts) => {
  const cardTemplate = { ...template, endTime: "2023-05-01 23:59:59" };
  const coupon = Items.fromJson({ endDate: "2024-02-03 23:59:59", cardTemplate });
  const worth = getDiscountStr(coupon.cardTemplate).join("");
  expect(`${worth} ${getLimitStr(coupon.cardTemplate)} ${getExpirationDate(coupon)}`).toBe(texts);
});

test("labels are offered only with the member's own marked, so that a tap on one of those removes it", async () => {
  // This is the reply to requests of type "3". The function below reads it at each request, so
  // assigning it later changes what the backend answers.
  let own: object = REFUSED;
  const all = success({ memberCrowd: [{ crowdId: 31 }, { crowdId: 32 }] });
  const backend = fakeBackend({ operateMemberCrowd: ({ type }) => (type === "3" ? own : all) });
  const state = new MemberChooseLabelPageState(memberId);
  // The list of all labels did arrive, but without the member's own ones nothing could be marked,
  // and a tap meant to remove a label would add it. So the whole load fails.
  expect(await state.crowds.load()).toBeNull();
  own = success({ memberCrowd: [{ crowdId: 32 }] });
  // Label 31 is not the member's, so its toggle adds it with type "1"; 32 is, so its toggle
  // removes it with type "2".
  for (const crowd of (await state.crowds.load())!) await state.toggle(crowd);
  // The requests that read the lists carry no crowdId, so this leaves just the changes.
  const changes = backend.sent("operateMemberCrowd").filter(({ crowdId }) => crowdId);
  const about = { ...SIGNED, merchantCode: "H", memberId: ID };
  expect(changes).toEqual([
    { ...about, crowdId: "31", type: "1" },
    { ...about, crowdId: "32", type: "2" },
  ]);
});

// Both amounts are added and shown with one decimal. A missing gift counts as nothing, a gain gets
// a plus sign, and a sum of zero has no sign.
test.each([
  [8.1, 1.2, "+9.3"],
  [100, null, "+100.0"],
  [-10, -2.5, "-12.5"],
  [5, -5, "0.0"],
])("a record of %s and %s reads %s", (memberAmount, memberGiveAmount, text) => {
  expect(changeOf(new OrderDetails({ memberAmount, memberGiveAmount }))).toBe(text);
});

test("a cash recharge keeps its number until its outcome is known, and is not sent again once found", async ({
  onTestFinished,
}) => {
  // Only setTimeout is faked. The setInterval below stays real, so it can push the faked clock
  // forward by a second about every millisecond, and the waits of a recharge pass quickly.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const backend = fakeBackend({ precreate: NO_ANSWER, "pay/query": REFUSED });
  // Starts one recharge of 0.50 and waits for its outcome. The promise is not awaited directly, so
  // that waitUntil can end the test with a timeout if no outcome comes.
  const pay = async () => {
    let state: string | undefined;
    void cashRecharge(memberId, "0.50", { isOpen: () => true, onPaid: () => {} }).then((outcome) => {
      state = outcome;
    });
    await vi.waitUntil(() => state, { interval: 20, timeout: 20_000 });
    return state;
  };
  const clock = setInterval(() => vi.advanceTimersByTime(1000), 1);
  onTestFinished(() => clearInterval(clock));

  expect(await pay()).toBe("unknown");
  vi.mocked(confirm).mockResolvedValueOnce(false);
  expect(await pay()).toBe("refused");
  backend.replies.precreate = { code: "BUSY" }; // neither booked nor refused
  expect(await pay()).toBe("unknown");
  // Now the query finds the payment. The next attempt reports it as "earlier" instead of taking
  // the money twice, and the count below stays at two requests for four attempts.
  backend.replies["pay/query"] = backend.replies.precreate = success({ payType: "CASH", receiptAmount: 0.5 });
  vi.mocked(confirm).mockResolvedValueOnce(false);
  expect(await pay()).toBe("earlier");
  expect(backend.sent("precreate")).toHaveLength(2);
  // The earlier recharge is settled, so this one is new and must go out under a number of its own.
  expect(await pay()).toBe("paid");

  const [first, retry, next] = backend.sent("precreate");
  const kind = { orderType: "RECHARGE", channel: "CASH", tradeType: "NATIVE" };
  // The retry's number is put into what is expected of the first request, which checks that both
  // used the same one.
  const outTradeNo = retry?.outTradeNo;
  expect(first).toEqual({
    ...SIGNED,
    ...kind,
    merchantCode: "S1",
    totalAmount: "0.50",
    outTradeNo,
    memberId: ID,
    operatorId: "7",
  });
  expect(next?.outTradeNo).not.toBe(outTradeNo);

  // A refused retry has used the number up: under it, this amount could never be recharged again.
  backend.replies["pay/query"] = REFUSED;
  // The lost request leaves its number open, the refused one reuses it, and the successful one has
  // to take a new number.
  for (const reply of [NO_ANSWER, REFUSED, success()] as const) {
    backend.replies.precreate = reply;
    await pay();
  }
  // The three requests checked above are skipped, which leaves one for each reply of the loop.
  const [lost, refused, last] = backend.sent("precreate").slice(3);
  expect([refused, last].map((one) => one!.outTradeNo === lost!.outTradeNo)).toEqual([true, false]);
});
