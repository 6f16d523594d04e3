import { openReply } from "#/model/base_resp";
import { id, int, list, part, real, record, text } from "#/model/record";

/** A club member of the open API, from the list or from "member/get". Amounts are in yuan. */
export class Member extends record({
  memberId: id,
  memberCardNo: text,
  headImgUrl: text,
  nickName: text,
  memberName: text,
  mobile: text,
  levelId: id,
  levelName: text,
  exp: int,
  /** 1 male, 2 female, anything else not set. */
  sex: int,
  birthday: text,
  totalBalance: real,
  /** The part of the balance that was paid in. */
  caBalance: real,
  giftBalance: real,
  point: int,
  couponCount: int,
  openCardDate: text,
  accumulationConsume: real,
  consumTimes: int,
  lastConsumDate: text,
  /** Only in the list. */
  createDate: text,
  /** The store that the member belongs to. This and the remark come only from "member/get". */
  merchantName: text,
  remark: text,
}) {}

export class MemberResp extends openReply({ member: part(() => Member) }) {}

export class MemberListResp extends openReply({ totalPage: int, totalCount: int, items: list(part(() => Member)) }) {}
