import { openReply } from "#/model/base_resp";
import { int, jsonTextList, list, part, real, realOf, record, text, textOf } from "#/model/record";

/** A goods line of an unattended order. */
export class OrderGoods extends record({ goodsName: text, quantity: textOf, price: realOf, barcode: textOf }) {}

/** The buyer. `consumTimes`: how often they have bought. */
export class MemberVo extends record({ nickName: text, mobile: text, consumTimes: int }) {}

/** An order that was placed while the store ran unattended. */
export class EntrustOrder extends record({
  status: textOf,
  channel: text,
  discountAmount: real,
  goodsDetail: jsonTextList(part(() => OrderGoods)),
  outTradeNo: text,
  totalAmount: real,
  payTime: text,
  createTime: text,
  merchandiseNum: int,
  memberVo: part(() => MemberVo),
}) {}

export class EntrustOrderListResp extends openReply({ result: list(part(() => EntrustOrder)) }) {}
