import { dateOf, daysBefore, formatDate } from "#/utils/date_util";
import { dice } from "./dice";
import { lastPurchaseOf } from "./member_ledger";
import { MEMBERS, type Member, membersIn } from "./members";

// The coupons and labels of a brand, and which of them each member has.

const VALID = { forEver: 0, untilEndTime: 1, daysFromReceipt: 2 };

type Offer = [type: number, title: string, subTitle: string, worth: object, leastCost?: number];
const OFFERS: Offer[] = [
  [0, "满100减20代金券", "全场通用", { reduceCost: 20 }, 100],
  [1, "会员日八五折券", "每周二可用", { discount: 8.5 }],
  [2, "生日甜品兑换券", "到店出示即可兑换", {}],
  [3, "新客立减券", "首次到店可用", { reduceCost: 5 }],
  [4, "门店通用券", "不与其他优惠同享", { reduceCost: 10 }, 50],
  [5, "招牌单品立减券", "限指定商品", { reduceCost: 8 }],
  [6, "免配送费券", "外卖订单可用", { reduceCost: 4.5 }, 30],
  [7, "饮品第二件半价券", "限指定饮品", { discount: 5 }],
  [8, "每日特价券", "限指定商品", { specialPrice: 9.9 }],
  [9, "满200减50代金券", "全场通用", { reduceCost: 50 }, 200],
];
const OCCASIONS = ["", "周末", "店庆"];

const TEMPLATES = Array.from({ length: 25 }, (_, i) => {
  const [type, title, subTitle, worth, leastCost = 0] = OFFERS[i % OFFERS.length]!;
  const dateType = [VALID.daysFromReceipt, VALID.untilEndTime, VALID.forEver][i % 3]!;
  return {
    cardId: 15 + i,
    type,
    title: OCCASIONS[Math.floor(i / OFFERS.length)] + title,
    subTitle,
    status: 0,
    quantity: 1000,
    dateType,
    fixedTerm: [30, 60, 90, 7][i % 4]!,
    endTime: dateType === VALID.untilEndTime ? formatDate(daysBefore(-60), "yyyy-MM-dd 23:59:59") : null,
    leastCost,
    ...worth,
  };
});
type Template = (typeof TEMPLATES)[number];

/** What can be given, as "merchant/couponList" lists it. */
export const COUPONS_ON_OFFER = TEMPLATES.map((cardTemplate) => ({
  couponNo: "",
  couponStatus: 0,
  getDate: "",
  endDate: "",
  isUsed: false,
  cardTemplate,
}));

export const templateOf = (cardId: number) => TEMPLATES.find((one) => one.cardId === cardId);

let lastCoupon = 0;
const couponOf = (cardTemplate: Template, received: Date) => ({
  couponNo: String(620_000_000_000 + ++lastCoupon),
  couponStatus: 1,
  getDate: formatDate(received),
  endDate: formatDate(daysBefore(-cardTemplate.fixedTerm, received), "yyyy-MM-dd 23:59:59"),
  isUsed: false,
  cardTemplate,
});

/** Makes a member's first state when it is first needed. */
function perMember<T>(seed: (member: Member, roll: () => number) => T) {
  const held = new Map<Member, T>();
  return (member: Member) => {
    if (!held.has(member)) held.set(member, seed(member, dice(`marketing ${member.member_id}`)));
    return held.get(member)!;
  };
}

/** A member's unused coupons, the newest first. The first member has one of every type. */
export const couponsOf = perMember((member, roll) =>
  TEMPLATES.slice(0, OFFERS.length)
    .filter(() => member === MEMBERS[0] || roll() < 0.2)
    .map((template) =>
      couponOf(template, new Date(Math.max(Number(daysBefore(3)), Number(dateOf(member.open_card_time))))),
    ),
);

export function giveCoupons(member: Member, template: Template, count: number) {
  for (let i = 0; i < count; i++) couponsOf(member).unshift(couponOf(template, new Date()));
}

/** Type 1 describes a member, 0 is for campaigns, 2 is kept by the platform itself. */
export const CROWDS = (
  [
    [1, "常客"],
    [1, "爱吃辣"],
    [1, "家庭聚餐"],
    [1, "附近上班"],
    [1, "学生"],
    [1, "口味清淡"],
    [1, "海鲜过敏"],
    [0, "高消费"],
    [0, "本月生日"],
    [0, "30天未到店"],
    [2, "已关注公众号"],
  ] as const
).map(([crowdType, crowdName], i) => ({ id: 901 + i, crowdId: 31 + i, crowdType, crowdName }));

/** The labels that can be checked against a member's own facts. */
const FACTS: Record<string, (member: Member) => boolean> = {
  学生: ({ birthday }) => (birthday ?? "") >= "2000",
  本月生日: ({ birthday }) => birthday?.slice(5, 7) === formatDate(new Date(), "MM"),
  "30天未到店": (member) => (lastPurchaseOf(member)?.time ?? dateOf(member.open_card_time)) < daysBefore(30),
};

/** A store's first member is a regular. */
export const crowdsOf = perMember((member, roll) => {
  const isFirst = member === membersIn([member.merchant_code])[0];
  const has = ({ crowdName }: (typeof CROWDS)[number], i: number) =>
    FACTS[crowdName]?.(member) ?? (isFirst ? [0, 2, 7, 10].includes(i) : roll() < 0.15);
  return new Set(CROWDS.filter(has));
});
