import { openReply } from "#/model/base_resp";
import { id, int, list, part, real, record, text } from "#/model/record";

/** What all coupons of one kind share. Amounts are in yuan. */
export class CardTemplate extends record({
  cardId: id,
  title: text,
  subTitle: text,
  /** 2 exchange; 5, 7 and 8 for one article; 0, 1, 3 and 9 for the whole store. */
  type: int,
  /** 1: valid until `endTime`. 2: until the coupon's own `endDate`. Otherwise for ever. */
  dateType: int,
  /** Days of validity after receipt. */
  fixedTerm: int,
  endTime: text,
  /** What has to be spent to use it. */
  leastCost: real,
  /** 8.5 is 15% off. */
  discount: real,
  specialPrice: real,
  reduceCost: real,
}) {}

/** A coupon that a member holds, or one that can be given. */
export class Items extends record({ couponNo: text, endDate: text, cardTemplate: part(() => CardTemplate) }) {
  /** While coupons are being given: whether this one is chosen, and how many of it. */
  selected = false;
  giveCount = 0;
}

export class CouponResp extends openReply({ totalCount: int, totalPage: int, items: list(part(() => Items)) }) {}
