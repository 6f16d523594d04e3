import { formatDate, localDate } from "#/utils/date_util";
import { cents, fromCents } from "#/utils/money";
import { type Answers, failed, type Question, success } from "../answer";
import { STORES, storeOf, storesOf } from "../data/accounts";
import { dice } from "../data/dice";
import {
  changePoints,
  lastPurchaseOf,
  type MoneyEntry,
  moneyOf,
  POINT_REASON,
  pointsOf,
  purchasesOf,
  recharge,
  rechargesOf,
  TIERS,
} from "../data/member_ledger";
import { COUPONS_ON_OFFER, CROWDS, couponsOf, crowdsOf, giveCoupons, templateOf } from "../data/member_marketing";
import { findMember, MEMBER_LEVELS, type Member, membersIn } from "../data/members";
import { firstMenuOf } from "../data/menu";
import { bookRecharge, bookSale, type Takings } from "../data/retail_orders";
import { PAY_PURPOSES } from "../data/retail_payments";
import { payOnce } from "./retail_order_pay";

const UNKNOWN_MEMBER = "会员不存在";
const UNKNOWN_STORE = "门店不存在";

/** An answer about the member whose id stands under `key`. */
const aboutMember =
  (answer: (member: Member, question: Question) => unknown, key = "memberId") =>
  (question: Question) => {
    const member = findMember(question.account, question.params[key]);
    return member ? answer(member, question) : failed(UNKNOWN_MEMBER);
  };

function pageOf<T>(all: T[], params: Question["params"]) {
  const [pageNumber, pageSize] = [Number(params.pageNumber ?? 1), Number(params.pageSize ?? 10)];
  const counts = { totalCount: all.length, totalPage: Math.ceil(all.length / pageSize), pageNumber };
  return { rows: all.slice((pageNumber - 1) * pageSize, pageNumber * pageSize), counts, pageSize };
}

const storeOfCode = (code?: string) => Object.values(STORES).find(({ merchantCode }) => merchantCode === code);
const total = (entries: MoneyEntry[], amountOf = ({ paid, given }: MoneyEntry) => paid + given) =>
  fromCents(Math.abs(entries.reduce((sum, entry) => sum + amountOf(entry), 0)));

/** The keys that the list and "member/get" share. */
function factsOf(member: Member) {
  const [purchases, recharges] = [purchasesOf(member), rechargesOf(member)];
  const last = lastPurchaseOf(member);
  const { member_balance: balance, member_level: level } = member;
  return {
    superMerchantCode: member.appId,
    memberId: member.member_id,
    memberCardNo: member.member_card_no,
    headImgUrl: member.head_img_url,
    nickName: member.nick_name,
    memberName: member.member_name || null,
    mobile: member.mobile || null,
    levelId: level?.level_id,
    levelName: level?.level_name,
    exp: Math.floor(total(purchases)),
    sex: member.sex,
    birthday: member.birthday,
    totalBalance: balance.total_balance,
    caBalance: balance.trade_balance,
    giftBalance: balance.gift_balance,
    point: member.point,
    couponCount: couponsOf(member).length,
    openCardDate: member.open_card_time,
    consumTimes: purchases.length,
    accumulationConsume: total(purchases),
    rechargeTimes: recharges.length,
    accumulationRecharge: total(recharges, ({ paid }) => paid),
    accumulationGiveRecharge: total(recharges, ({ given }) => given),
    lastConsumDate: last && formatDate(last.time),
    lastConsumAmount: last && fromCents(last.amount),
    lastConsumShopName: storeOfCode(last?.merchantCode)?.merchantName,
  };
}

function countNewMembers({ account, params }: Question) {
  const stores = storesOf(account, params.merchantCode);
  if (!stores) return failed(UNKNOWN_STORE);
  const [from, to] = [params.beginDate + params.beginTime, params.endDate + params.endTime];
  const countsIn = (codes: string[]) => {
    const times = membersIn(codes).map(({ open_card_time }) => open_card_time.replace(/\D/g, ""));
    return { count: times.filter((time) => from <= time && time <= to).length, totalCount: times.length };
  };
  const listCount = stores.map((merchantCode) => ({ merchantCode, ...countsIn([merchantCode]) }));
  return success({ ...countsIn(stores), listCount });
}

function modifyPoints(member: Member, { account, params }: Question) {
  if (!/^-?\d{1,9}$/.test(params.modPoint)) return failed("积分必须是整数");
  if (params.operatorId !== String(account.operatorId)) return failed("操作员不存在");
  const changed = changePoints(member, {
    change: Number(params.modPoint),
    reason: POINT_REASON.byHand,
    shopName: account.merchant.merchantName,
    operatorName: account.operatorName,
    remark: params.remark,
  });
  return changed ? success({ msg: "积分调整成功" }) : failed("会员积分不足");
}

function modifyFacts(member: Member, { params }: Question) {
  const level = MEMBER_LEVELS.find(({ level_id }) => String(level_id) === params.memberLevelId);
  if (params.memberLevelId && !level) return failed("会员等级不存在");
  if (params.birthday && !localDate(params.birthday)) return failed("生日格式有误");
  member.member_name = params.name ?? member.member_name;
  member.sex = Number(params.sex ?? member.sex);
  member.member_level = level ?? member.member_level;
  member.birthday = params.birthday ?? member.birthday;
  member.remark = params.remark ?? member.remark;
  return success({ msg: "修改成功" });
}

const CROWD_OPERATION = { add: "1", remove: "2", ofMember: "3", all: "4" };

const changeOrListCrowds = aboutMember((member, { params }) => {
  const own = crowdsOf(member);
  if (params.type === CROWD_OPERATION.ofMember) return success({ memberCrowd: CROWDS.filter((one) => own.has(one)) });
  const crowd = CROWDS.find(({ crowdId }) => String(crowdId) === params.crowdId);
  if (!crowd) return failed("标签不存在");
  if (params.type === CROWD_OPERATION.add) own.add(crowd);
  else if (params.type === CROWD_OPERATION.remove) own.delete(crowd);
  else return failed("操作类型有误");
  return success();
});

const GIFT = String.raw`\{count: (\d+), cardId: (\d+)\}`;

function credit(member: Member, takings: Takings) {
  recharge(member, takings.amount, takings.payType, takings);
  return bookRecharge({ ...takings, member });
}

PAY_PURPOSES.set("RECHARGE", ({ account, params, takings }) => {
  const member = findMember(account, params.memberId);
  if (!member) return UNKNOWN_MEMBER;
  return takings.payType === "MPAY" ? "不能使用会员余额充值" : () => credit(member, takings);
});

PAY_PURPOSES.set("CONSUME", ({ account, params, takings, payer }) => {
  if (!payer) return "会员码无效或已使用";
  return payer === findMember(account, params.memberId) ? () => bookSale(takings) : "该会员码不属于当前会员";
});

export default {
  "open statistics/newMemberCount": { signedWith: "eitherKey", answer: countNewMembers },

  "open member/getClubMemberList": ({ account, params }) => {
    const stores = storesOf(account, params.merchantCode);
    if (!stores) return failed(UNKNOWN_STORE);
    const found = membersIn(stores).filter(({ mobile }) => mobile.includes(params.mobile ?? ""));
    const { rows, counts, pageSize } = pageOf(found, params);
    const items = rows.map((member) => ({
      merchantId: storeOfCode(member.merchant_code)?.merchantId,
      merchatCode: member.merchant_code, // the backend's own spelling
      createDate: member.open_card_time,
      ...factsOf(member),
    }));
    const { pageNumber: currentPage, ...totals } = counts;
    return success({ ...totals, currentPage, pageSize, items: items.length ? items : undefined });
  },

  "open member/get": aboutMember((member) => {
    const { merchant_code: merchantCode, merchant_name: merchantName, remark } = member;
    return success({ member: { merchantCode, merchantName, remark, ...factsOf(member) } });
  }),

  /** A member's purchases are known by their amounts only, so the goods are drawn from the store's menu. */
  "open getUserOrderGoodsRank": aboutMember((member, { params }) => {
    const roll = dice(`goods ${member.member_id}`);
    const visits = purchasesOf(member).length;
    const bought = firstMenuOf(member.merchant_code).dishes.map((dish) => {
      const goodsQuantity = Math.round((visits * roll() ** 3) / 2);
      return {
        memberId: member.member_id,
        goodsId: String(dish.goods_id),
        goodsName: dish.goods_name,
        goodsQuantity,
        totalAmount: fromCents(goodsQuantity * cents(dish.goods_price.goods_price)),
        userName: member.member_name,
        userPhone: member.mobile,
      };
    });
    const ranked = bought.filter((one) => one.goodsQuantity > 0).sort((a, b) => b.goodsQuantity - a.goodsQuantity);
    return success({ allList: ranked.slice(0, Number(params.rankNum)) });
  }, "user"),

  "open merchant/levelList": ({ account, params }) => {
    const { rows, counts } = pageOf(MEMBER_LEVELS, params);
    const items = rows.map((one) => ({ levelId: one.level_id, levelName: one.level_name, levelExp: one.level_exp }));
    return success({ ...counts, appId: account.appId, items });
  },

  "open member/modify": aboutMember((member, question) => {
    const { account, params } = question;
    if (params.merchantCode !== account.appId || !storeOf(account, params.shopNo)) return failed(UNKNOWN_STORE);
    return ("modPoint" in params ? modifyPoints : modifyFacts)(member, question);
  }),

  "open operateMemberCrowd": (question) => {
    const { account, params } = question;
    if (params.merchantCode !== account.appId) return failed("标签只能按总部查询和修改");
    return params.type === CROWD_OPERATION.all ? success({ memberCrowd: CROWDS }) : changeOrListCrowds(question);
  },

  "open coupon/couponList": aboutMember((member, { params }) => {
    const { rows, counts } = pageOf(couponsOf(member), params);
    return success({ ...counts, items: rows });
  }),

  "open merchant/couponList": ({ params }) => {
    const { rows, counts } = pageOf(COUPONS_ON_OFFER, params);
    return success({ ...counts, items: rows });
  },

  "open market/sendPrize": aboutMember((member, { params: { giveCoupon = "" } }) => {
    if (!new RegExp(`^\\[${GIFT}(, ${GIFT})*\\]$`).test(giveCoupon)) return failed("赠送内容格式有误");
    const gifts = [...(giveCoupon as string).matchAll(new RegExp(GIFT, "g"))].map(([, count, cardId]) => ({
      count: Number(count),
      template: templateOf(Number(cardId)),
    }));
    for (const { count, template } of gifts) {
      if (!template) return failed("优惠券不存在");
      if (count < 1) return failed("赠送数量有误");
      if (count > template.quantity) return failed("优惠券库存不足");
    }
    for (const { count, template } of gifts) giveCoupons(member, template!, count);
    return success({ msg: "赠送成功" });
  }, "memberIds"),

  "open market/rechargePrizeRule": aboutMember(() =>
    success({
      supportCustomRecharge: true,
      rechargeReturnActivityRule: TIERS.map((tier) => ({
        ...tier,
        ruleDesc: `充${tier.rechargeMoney}送${tier.giveBalance}`,
      })),
      rechargePrizeActivityRule: [],
      memberCardRule: [],
      smallStorageRule: [],
    }),
  ),

  "open precreate": aboutMember((member, { account, params }) =>
    payOnce(account, params.outTradeNo, () => {
      const { outTradeNo, totalAmount = "" } = params;
      const merchantCode = storeOf(account, params.merchantCode);
      const amount = /^\d+(\.\d{0,2})?$/.test(totalAmount) ? Number(totalAmount) : 0;
      if (!merchantCode) return UNKNOWN_STORE;
      if (params.orderType !== "RECHARGE" || params.channel !== "CASH") return "不支持的订单类型";
      if (!(amount > 0)) return "金额有误";
      if (amount > 50_000) return "单笔金额不能超过50000元";
      return credit(member, { account, merchantCode, outTradeNo, payType: "CASH", amount });
    }),
  ),

  "open member/getList": aboutMember((member, { params }) => {
    const { rows, counts } = pageOf([...pointsOf(member)].reverse(), params);
    const points = rows.map(({ change, reason, time, shopName, operatorName }) => ({
      recordType: change < 0 ? 1 : 0,
      increaseType: reason,
      point: Math.abs(change),
      recordDate: formatDate(time),
      shopName,
      operatorName,
    }));
    return { ...counts, points, totalPoint: member.point }; // this one reply has no code
  }),

  "open bill/member": aboutMember((member, { account, params }) => {
    const { rows, counts } = pageOf([...moneyOf(member)].reverse(), params);
    const orderDetails = rows.map(({ outTradeNo, payType, paid, given, time, merchantCode }) => ({
      superMerchantCode: member.appId,
      outTradeNo,
      payType,
      orderStatus: "SUCCESS",
      totalAmount: fromCents(payType === "MPAY" ? -paid - given : paid),
      memberAmount: fromCents(paid),
      memberGiveAmount: fromCents(given),
      payTime: formatDate(time, "yyyyMMddHHmmss"),
      merchantCode,
      merchantName: (storeOfCode(merchantCode) ?? account.merchant).merchantName,
    }));
    return success({ ...counts, orderDetails });
  }),
} satisfies Answers;
