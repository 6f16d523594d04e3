import * as Requests from "#/api/network/requests/member";
import * as TradeRequests from "#/api/network/requests/trade";
import { credentials } from "#/api/request_data_factory";
import { isSuccess, ONLY_SUCCESS, okOrToast, toastEitherWay } from "#/common/base/base_presenter";
import { untilPageCount, untilTotalCount } from "#/common/base/page_readers";
import { loginInfo } from "#/global";
import type { Reply } from "#/model/base_resp";
import type { Items } from "#/model/member/coupon_resp";
import type { Member } from "#/model/member/member_resp";
import type { Id } from "#/model/record";
import { getOrderNo22, getOrderNo32 } from "#/services/common_util";
import { isHeadOfficeOperator } from "#/services/store_scope";
import { changeCount } from "#/utils/changes";
import { formatDate } from "#/utils/date_util";
import { randomInt } from "#/utils/num_util";

// Each function gives its data, or null or false after a refusal that has been shown.

const PAGE_SIZE = 20;
const ok = (reply: Reply) => okOrToast(reply, ONLY_SUCCESS);
/** The form stays open, emptied: a second tap on its button asks for an entry, and must not hide that the first one has counted. */
const reported = (reply: Reply) =>
  toastEitherWay(reply, ONLY_SUCCESS, { centered: true, lasts: isSuccess(reply, ONLY_SUCCESS) });
/** Most member requests take an order number as their "random". */
const numbered = () => credentials(getOrderNo32());

/** From midnight until now; without a code, for all stores. */
function today(merchantCode: string | undefined) {
  const now = new Date();
  const day = formatDate(now, "yyyyMMdd");
  const period = { beginDate: day, beginTime: "000000", endDate: day, endTime: formatDate(now, "HHmmss") };
  return { ...credentials(), merchantCode, ...period };
}

export async function queryTrade(merchantCode: string | undefined) {
  const reply = await TradeRequests.queryTrade(today(merchantCode));
  return ok(reply) ? { amount: reply.statistics?.memberTradeAmt, count: reply.statistics?.memberTradeCnt } : null;
}

export async function queryMemberNew(merchantCode: string | undefined) {
  const reply = await Requests.queryMemberNew(today(merchantCode));
  return ok(reply) ? reply : null;
}

/** The `changeCount` at which each member was read. Pages hand members on, and cannot tell their age otherwise. */
const readAt = new WeakMap<Member, number>();

/** Nothing was changed on this device since the member was read. */
export const isUpToDate = (member: Member) => (readAt.get(member) ?? changeCount()) === changeCount();

export async function queryMemberList(merchantCode: string | undefined, mobile: string, pageNumber: number) {
  const params = { ...credentials(randomInt(100)), merchantCode, pageSize: PAGE_SIZE, mobile, pageNumber };
  const askedAt = changeCount();
  const reply = await Requests.queryMemberList(params);
  for (const member of reply.items ?? []) readAt.set(member, askedAt);
  return ok(reply) ? untilPageCount(pageNumber, reply.items, reply) : null;
}

/** The reply, whose member may be absent even after a success. */
export async function queryMemberInfo(memberId: Id, memberCardNo?: string | null) {
  const askedAt = changeCount();
  const reply = await Requests.queryMemberQuery({ ...numbered(), memberId, memberCardNo });
  if (reply.member) {
    reply.member.memberId ??= memberId; // the reply may lack it, and every later request needs it
    readAt.set(reply.member, askedAt);
  }
  return ok(reply) ? reply : null;
}

/** Members belong to the head office; "shopNo" tells which store acts. */
export async function modifyMember(memberId: Id, changes: object) {
  const { appId, merchantCode } = loginInfo();
  const params = { ...numbered(), merchantCode: appId, shopNo: merchantCode, memberId, ...changes };
  return reported(await Requests.queryMemberModify(params));
}

export async function queryLevelList() {
  const reply = await Requests.queryLevelList({ ...numbered(), pageSize: 100 });
  return ok(reply) ? (reply.items ?? []) : null;
}

export async function queryUserOrderGoodsRank(memberId: Id, rankNum: number) {
  const { appId, merchantCode } = loginInfo();
  const params = { ...numbered(), merchantCode, superMerchantCode: appId, user: memberId, rankNum };
  const reply = await Requests.queryUserOrderGoodsRank(params);
  return ok(reply) ? (reply.allList ?? []).slice(0, rankNum) : null;
}

const CROWD_OPERATION = { add: 1, remove: 2, ofMember: 3, all: 4 };

/** Labels belong to the head office, whoever asks. */
async function operateCrowd(type: number, about?: { memberId: Id; crowdId?: Id }) {
  const request = about?.crowdId === undefined ? Requests.queryMemberCrowd : Requests.changeMemberCrowd;
  const reply = await request({ ...numbered(), merchantCode: loginInfo().appId, ...about, type });
  return ok(reply) ? (reply.memberCrowd ?? []) : null;
}
export const queryAllCrowds = () => operateCrowd(CROWD_OPERATION.all);
export const queryMemberCrowd = (memberId: Id) => operateCrowd(CROWD_OPERATION.ofMember, { memberId });
export const setMemberCrowd = async (memberId: Id, crowdId: Id, isMember: boolean) =>
  (await operateCrowd(isMember ? CROWD_OPERATION.add : CROWD_OPERATION.remove, { memberId, crowdId })) !== null;

const COUPON_STATUS = { onOffer: 0, held: 1 };

/** A store's operator sees only the coupons that are valid in that store. */
function couponScope() {
  const { merchantCode, merchantId } = loginInfo();
  return { ...numbered(), merchantCode, suitMerchantId: isHeadOfficeOperator() ? undefined : merchantId };
}

export async function requestCouponList(memberId: Id, pageSize: number) {
  const params = { ...couponScope(), pageSize, pageNumber: 1, memberId, status: COUPON_STATUS.held };
  const reply = await Requests.queryCouponList(params);
  return ok(reply) ? (reply.items ?? []) : null;
}

export async function requestMerchantCouponList(pageNumber: number) {
  const reply = await Requests.queryMerchantCouponList({ ...couponScope(), pageNumber, status: COUPON_STATUS.onOffer });
  return ok(reply) ? untilTotalCount(reply.items, reply.totalCount) : null;
}

export async function sendPrize(memberId: Id, coupons: readonly Items[]) {
  // Not JSON: the backend reads exactly this form, with its blanks and without quotes.
  const entries = coupons.map(
    ({ giveCount, cardTemplate }) => `{count: ${giveCount}, cardId: ${cardTemplate?.cardId}}`,
  );
  const params = { ...numbered(), memberIds: memberId, giveCoupon: `[${entries.join(", ")}]` };
  return reported(await Requests.queryMarketSendPrize(params));
}

export async function requestRechargeTiers(memberId: Id) {
  const reply = await Requests.getRechargePrizeRule({
    ...numbered(),
    merchantCode: loginInfo().merchantCode,
    memberId,
  });
  return ok(reply) ? (reply.rechargeReturnActivityRule ?? []) : null;
}

export async function queryMemberPointList({ memberId, memberCardNo }: Member, pageNumber: number) {
  const params = { ...credentials(getOrderNo22()), pageNumber, pageSize: PAGE_SIZE, memberCardNo, memberId };
  const reply = await Requests.queryMemberPointList(params);
  return ok(reply) ? untilTotalCount(reply.points, reply.totalCount) : null;
}

export async function queryMemberBill(memberId: Id, pageNumber: number) {
  const reply = await Requests.queryMemberBill({
    ...credentials(getOrderNo22()),
    pageNumber,
    pageSize: PAGE_SIZE,
    memberId,
    orderType: 1,
    orderStatus: "SUCCESS",
    shopOrderType: "MEMBERALL",
  });
  return ok(reply) ? untilTotalCount(reply.orderDetails, reply.totalCount) : null;
}
