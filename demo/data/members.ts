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

const [MAN, WOMAN] = [1, 2];

type Person = [
  name: string,
  nickName: string,
  sex: number,
  level: Member["member_level"],
  paid: number,
  given?: number,
];

const PEOPLE: [Store, Person[]][] = [
  [
    STORES.zhongshan,
    [
      ["王若溪", "若溪", WOMAN, GOLD, 500, 50],
      ["陈志远", "", MAN, SILVER, 126.5],
      ["林佩君", "佩佩", WOMAN, null, 0],
      ["黄建国", "老黄", MAN, SILVER, 300, 20],
      ["张晓彤", "彤彤爱吃辣", WOMAN, GOLD, 1280, 200],
      ["吴俊杰", "阿杰", MAN, null, 8.8],
      ["蔡明月", "月亮不睡", WOMAN, SILVER, 66],
      ["许文博", "文博", MAN, null, 0],
      ["郑雅琴", "琴姐", WOMAN, GOLD, 888, 88],
      ["谢宇航", "航仔", MAN, SILVER, 45.6],
      ["洪丽华", "丽华", WOMAN, null, 20],
      ["曾子墨", "墨墨", MAN, SILVER, 210],
      ["欧阳晓晓", "今天也要去海边看日落的晓晓", WOMAN, GOLD, 3000, 600],
      ["苏若白", "小白", MAN, null, 0],
      ["", "", WOMAN, PLAIN, 0],
      ["叶安然", "安然", WOMAN, PLAIN, 35.5],
      ["庄海涛", "海涛", MAN, SILVER, 260, 30],
      ["何静怡", "静静", WOMAN, PLAIN, 72],
      ["", "一颗柠檬", WOMAN, PLAIN, 18.6],
      ["周天佑", "天佑", MAN, SILVER, 158, 10],
      ["刘思琪", "琪琪", WOMAN, PLAIN, 90, 10],
      ["赵一鸣", "一鸣", MAN, PLAIN, 0],
      ["孙雨桐", "雨桐", WOMAN, PLAIN, 200, 30],
    ],
  ],
  [
    STORES.binjiang,
    [
      ["李承恩", "承恩", MAN, GOLD, 960, 100],
      ["杨舒涵", "涵涵", WOMAN, SILVER, 233],
      ["高远", "远方", MAN, PLAIN, 12],
      ["邱美玲", "美玲", WOMAN, SILVER, 480, 60],
      ["罗嘉豪", "豪哥", MAN, PLAIN, 0],
      ["沈梦瑶", "瑶瑶", WOMAN, GOLD, 1500, 300],
      ["潘俊", "小潘", MAN, PLAIN, 56.8],
      ["傅心怡", "心怡", WOMAN, SILVER, 175, 10],
      ["卢伟强", "强子", MAN, PLAIN, 30],
      ["江一帆", "一帆风顺", MAN, PLAIN, 0],
      ["柯宝珠", "宝珠", WOMAN, PLAIN, 100, 10],
    ],
  ],
  [
    STORES.campus,
    [
      ["唐可欣", "糖糖", WOMAN, SILVER, 320, 30],
      ["邓皓宇", "皓宇", MAN, PLAIN, 41.5],
      ["冉秋月", "秋月", WOMAN, GOLD, 720, 100],
      ["向阳", "向日葵", MAN, PLAIN, 0],
      ["彭诗涵", "诗涵", WOMAN, SILVER, 150],
      ["谭子轩", "干饭人", MAN, PLAIN, 9.9],
      ["秦朗", "晴朗", MAN, PLAIN, 64],
      ["熊佳慧", "小熊", WOMAN, SILVER, 288, 30],
      ["廖星辰", "星辰", MAN, PLAIN, 25],
      ["袁梓萌", "萌萌", WOMAN, PLAIN, 0],
      ["蒋文轩", "文轩", MAN, PLAIN, 100, 10],
    ],
  ],
  [
    STORES.shop,
    [
      ["康丽娟", "娟姨", WOMAN, GOLD, 420, 100],
      ["白启明", "启明", MAN, SILVER, 86.3],
      ["颜如意", "如意", WOMAN, PLAIN, 15],
      ["石磊", "石头", MAN, SILVER, 160, 30],
      ["方小雅", "小雅", WOMAN, PLAIN, 47.5],
      ["余光", "阿光", MAN, PLAIN, 0],
      ["纪晓岚", "岚岚", WOMAN, PLAIN, 0],
      ["施乐怡", "乐怡", WOMAN, PLAIN, 100, 10],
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

/** Whoever is called 姨, 姐 or 老 is among the older. */
const birthYearOf = (nickName: string, id: number) =>
  /[姨姐老]/.test(nickName) ? 1962 + (id % 12) : 1982 + ((id * 7) % 22);

let lastId = 56;

/** Everybody who holds a member card. */
export const MEMBERS = PEOPLE.flatMap(([store, people]) =>
  people.map(([member_name, nick_name, sex, member_level, paid, given = 0], place): Member => {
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
      head_img_url: id % 4 === 0 ? "" : facePicture(id, sex === WOMAN),
      sex: id % 7 === 0 ? 0 : sex,
      birthday:
        id % 5 === 0 ? null : formatDate(new Date(birthYearOf(nick_name, id), id % 12, 1 + (id % 28)), "yyyy-MM-dd"),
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
