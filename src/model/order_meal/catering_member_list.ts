import { cateringReply } from "#/model/base_resp";
import { id, int, list, part, real, record, text } from "#/model/record";

export class CateringMemberBindExt extends record({
  mp_open_id: text,
  al_user_id: text,
  union_id: text,
  wechat_card_id: text,
  alipay_card_id: text,
  wechat_card_no: text,
  wechat_card_status: int,
  alipay_card_status: int,
  wechat_subscribe: int,
  corp_user_id: text,
  corp_friend_status: int,
}) {}

export class CateringMemberBalance extends record({ total_balance: real, trade_balance: real, gift_balance: real }) {}

export class CateringMemberLevel extends record({ level_id: id, level_name: text, level_exp: int }) {}

export class CateringMemberExt extends record({
  identity_card: text,
  license_plate_number: text,
  member_entity_card_no: text,
  employee_id: id,
  cash_desk_id: text,
  invite_member_id: id,
}) {}

export class CateringMemberExtOther extends record({ member_custom: text, source_channel: int, source_type: int }) {}

/** What a member has bought and stored so far. */
export class CateringMemberData extends record({
  last_consum_date: text,
  last_consum_amt: real,
  last_consum_shop_name: text,
  last_buy_goods_cnt: int,
  consum_times: int,
  accumulation_consume: real,
  recharge_times: int,
  accumulation_recharge: real,
  accumulation_point: int,
  accumulation_give_recharge: real,
}) {}

/** A member of the store, as the catering backend keeps them. */
export class CateringMember extends record({
  merchant_code: text,
  merchant_name: text,
  member_id: id,
  member_card_no: text,
  mobile: text,
  member_name: text,
  nick_name: text,
  head_img_url: text,
  sex: int,
  birthday: text,
  email: text,
  status: int,
  address: text,
  member_type: int,
  remark: text,
  open_card_time: text,
  country: text,
  province: text,
  city: text,
  point: int,
  coupon_cnt: int,
  member_bind_ext: part(() => CateringMemberBindExt),
  member_balance: part(() => CateringMemberBalance),
  member_level: part(() => CateringMemberLevel),
  member_ext: part(() => CateringMemberExt),
  member_ext_other: part(() => CateringMemberExtOther),
  member_data: part(() => CateringMemberData),
  create_date: text,
  update_date: text,
}) {}

/** A page of members. */
export class CateringMemberList extends record({
  list: list(part(() => CateringMember)),
  page: int,
  limit: int,
  total_page: int,
  total_count: int,
}) {}

export class CateringMemberListResp extends cateringReply({ data: part(() => CateringMemberList) }) {}
export class CateringMemberResp extends cateringReply({ data: part(() => CateringMember) }) {}
