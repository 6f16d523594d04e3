import { daysBefore, formatDate } from "#/utils/date_util";
import { Digits } from "#/utils/json";
import { facePicture } from "../pictures";
import { type Account, STORES, type Store } from "./accounts";
import { LEVELS } from "./menu";

/** A member as the catering backend sends them. The open API shows the same people under its own keys. */
export interface Member {
  /** The brand whose card it is. */
  appId: string;
  /** Where the card was opened. */
  merchant_code: string;
  merchant_name: string;
  member_id: number | Digits;
  member_card_no: string;
  member_name: string;
  nick_name: string;
  mobile: string;
  head_img_url: string;
  /** 1 male, 2 female, 0 not given. */
  sex: number;
  birthday: string | null;
  remark: string | null;
  open_card_time: string;
  member_level: { level_id: number; level_name: string; level_exp: number } | null;
  /** What is stored, in yuan: paid in, and given on top. Only member_ledger.ts changes it, and the points. */
  member_balance: { total_balance: number; trade_balance: number; gift_balance: number };
  point: number;
}

const PLAIN = { level_id: 1, level_name: "普通会员", level_exp: 0 };
const SILVER = { level_id: LEVELS.silver, level_name: "银卡会员", level_exp: 500 };
const GOLD = { level_id: LEVELS.gold, level_name: "金卡会员", level_exp: 3000 };
export const MEMBER_LEVELS = [PLAIN, SILVER, GOLD];

type Person = [name: string, nickName: string, level: Member["member_level"], paid: number, given?: number];

const PEOPLE: [Store, Person[]][] = [
  [
    STORES.zhongshan,
    [
      ["王若溪", "若溪", GOLD, 500, 50],
      ["陈志远", "", SILVER, 126.5],
      ["林佩君", "佩佩", null, 0],
      ["黄建国", "老黄", SILVER, 300, 20],
      ["张晓彤", "彤彤爱吃辣", GOLD, 1280, 200],
      ["吴俊杰", "阿杰", null, 8.8],
      ["蔡明月", "月亮不睡", SILVER, 66],
      ["许文博", "文博", null, 0],
      ["郑雅琴", "琴姐", GOLD, 888, 88],
      ["谢宇航", "航仔", SILVER, 45.6],
      ["洪丽华", "丽华", null, 20],
      ["曾子墨", "墨墨", SILVER, 210],
      ["欧阳晓晓", "今天也要去海边看日落的晓晓", GOLD, 3000, 600],
      ["苏若白", "小白", null, 0],
      ["", "", PLAIN, 0],
      ["叶安然", "安然", PLAIN, 35.5],
      ["庄海涛", "海涛", SILVER, 260, 30],
      ["何静怡", "静静", PLAIN, 72],
      ["", "一颗柠檬", PLAIN, 18.6],
      ["周天佑", "天佑", SILVER, 158, 10],
      ["刘思琪", "琪琪", PLAIN, 90, 10],
      ["赵一鸣", "一鸣", PLAIN, 0],
      ["孙雨桐", "雨桐", PLAIN, 200, 30],
    ],
  ],
  [
    STORES.binjiang,
    [
      ["李承恩", "承恩", GOLD, 960, 100],
      ["杨舒涵", "涵涵", SILVER, 233],
      ["高远", "远方", PLAIN, 12],
      ["邱美玲", "美玲", SILVER, 480, 60],
      ["罗嘉豪", "豪哥", PLAIN, 0],
      ["沈梦瑶", "瑶瑶", GOLD, 1500, 300],
      ["潘俊", "小潘", PLAIN, 56.8],
      ["傅心怡", "心怡", SILVER, 175, 10],
      ["卢伟强", "强子", PLAIN, 30],
      ["江一帆", "一帆风顺", PLAIN, 0],
      ["柯宝珠", "宝珠", PLAIN, 100, 10],
    ],
  ],
  [
    STORES.campus,
    [
      ["唐可欣", "糖糖", SILVER, 320, 30],
      ["邓皓宇", "皓宇", PLAIN, 41.5],
      ["冉秋月", "秋月", GOLD, 720, 100],
      ["向阳", "向日葵", PLAIN, 0],
      ["彭诗涵", "诗涵", SILVER, 150],
      ["谭子轩", "干饭人", PLAIN, 9.9],
      ["秦朗", "晴朗", PLAIN, 64],
      ["熊佳慧", "小熊", SILVER, 288, 30],
      ["廖星辰", "星辰", PLAIN, 25],
      ["袁梓萌", "萌萌", PLAIN, 0],
      ["蒋文轩", "文轩", PLAIN, 100, 10],
    ],
  ],
  [
    STORES.shop,
    [
      ["康丽娟", "娟姨", GOLD, 420, 100],
      ["白启明", "启明", SILVER, 86.3],
      ["颜如意", "如意", PLAIN, 15],
      ["石磊", "石头", SILVER, 160, 30],
      ["方小雅", "小雅", PLAIN, 47.5],
      ["余光", "阿光", PLAIN, 0],
      ["纪晓岚", "岚岚", PLAIN, 0],
      ["施乐怡", "乐怡", PLAIN, 100, 10],
    ],
  ],
];

/** When a card was opened: a store's last today, the one before yesterday, the others over more than a year. */
function joined(place: number, count: number) {
  const later = count - 1 - place;
  const day = daysBefore(later < 2 ? later : Math.round(460 * (later / count) ** 1.5)).getTime();
  return new Date(later ? day + (10 + (place % 9)) * 3_517_000 : (day + Date.now()) / 2);
}

/** What a backend can also send, by the member's number. */
const ODDITIES: Record<number, Partial<Member>> = {
  57: { remark: "不吃香菜，喜欢靠窗的位置" },
  72: { mobile: "" },
  73: { member_id: Digits.of("1873264590127364101") },
};

let lastId = 56;

/** Everybody who holds a member card. */
export const MEMBERS = PEOPLE.flatMap(([store, people]) =>
  people.map(([member_name, nick_name, member_level, paid, given = 0], place): Member => {
    const id = ++lastId;
    return {
      appId: store === STORES.shop ? "H101" : "H001",
      merchant_code: store.merchantCode,
      merchant_name: store.merchantName,
      member_id: id,
      member_card_no: String(880_026_000_000 + id * 101),
      member_name,
      nick_name,
      mobile: `1385920${1000 + id * 37}`,
      head_img_url: id % 4 === 0 ? "" : facePicture(id),
      sex: id % 7 === 0 ? 0 : 1 + (id % 2),
      birthday:
        id % 5 === 0 ? null : formatDate(new Date(1968 + ((id * 7) % 36), id % 12, 1 + (id % 28)), "yyyy-MM-dd"),
      remark: null,
      open_card_time: formatDate(joined(place, people.length)),
      member_level,
      member_balance: { total_balance: paid + given, trade_balance: paid, gift_balance: given },
      point: id * 15,
      ...ODDITIES[id],
    };
  }),
);

export const membersOf = (account: Account) => MEMBERS.filter(({ appId }) => appId === account.appId);

/** By an id as a form or a JSON body carries it. */
export const findMember = (account: Account, id: unknown) =>
  membersOf(account).find(({ member_id }) => String(member_id) === String(id));

/** The members whose cards were opened in these stores. */
export const membersIn = (merchantCodes: string[]) =>
  MEMBERS.filter(({ merchant_code }) => merchantCodes.includes(merchant_code));

export const newMembersOfDay = (merchantCode: string, day: Date) =>
  membersIn([merchantCode]).filter(({ open_card_time }) => open_card_time.startsWith(formatDate(day, "yyyy-MM-dd")));
