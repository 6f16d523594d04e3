import { facePicture } from "../pictures";
import type { Account } from "./accounts";
import { LEVELS } from "./menu";

export interface Member {
  /** The brand whose card it is. */
  appId: string;
  member_id: number;
  member_name: string;
  mobile: string;
  head_img_url: string;
  member_level: { level_id: number; level_name: string; level_exp: number } | null;
  /** What is stored, in yuan: paid in, and given on top. */
  member_balance: { total_balance: number; trade_balance: number; gift_balance: number };
  point: number;
}

const SILVER = { level_id: LEVELS.silver, level_name: "银卡会员", level_exp: 500 };
const GOLD = { level_id: LEVELS.gold, level_name: "金卡会员", level_exp: 3000 };

const member = (id: number, name: string, level: Member["member_level"], paid: number, given = 0): Member => ({
  appId: "H001",
  member_id: id,
  member_name: name,
  mobile: `1385920${String(1000 + id * 37).padStart(4, "0")}`,
  head_img_url: id % 4 === 0 ? "" : facePicture(id),
  member_level: level,
  member_balance: { total_balance: paid + given, trade_balance: paid, gift_balance: given },
  point: id * 15,
});

/** Everybody who holds a member card. */
export const MEMBERS: Member[] = [
  member(57, "王若溪", GOLD, 500, 50),
  member(58, "陈志远", SILVER, 126.5),
  member(59, "林佩君", null, 0),
  member(60, "黄建国", SILVER, 300, 20),
  member(61, "张晓彤", GOLD, 1280, 200),
  member(62, "吴俊杰", null, 8.8),
  member(63, "蔡明月", SILVER, 66),
  member(64, "许文博", null, 0),
  member(65, "郑雅琴", GOLD, 888, 88),
  member(66, "谢宇航", SILVER, 45.6),
  member(67, "洪丽华", null, 20),
  member(68, "曾子墨", SILVER, 210),
  member(69, "欧阳晓晓", GOLD, 3000, 600),
  member(70, "苏若白", null, 0),
];

export const membersOf = (account: Account) => MEMBERS.filter(({ appId }) => appId === account.appId);
