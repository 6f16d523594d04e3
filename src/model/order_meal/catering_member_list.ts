import { cateringReply } from "#/model/base_resp";
import { id, int, list, part, real, record, text } from "#/model/record";

export class CateringMemberBalance extends record({ total_balance: real }) {}

export class CateringMemberLevel extends record({ level_id: id }) {}

/** A member of the store, as the catering backend keeps them. */
export class CateringMember extends record({
  merchant_name: text,
  member_id: id,
  mobile: text,
  member_name: text,
  head_img_url: text,
  point: int,
  member_balance: part(() => CateringMemberBalance),
  member_level: part(() => CateringMemberLevel),
}) {}

/** A page of members. */
export class CateringMemberList extends record({
  list: list(part(() => CateringMember)),
  total_page: int,
  total_count: int,
}) {}

export class CateringMemberListResp extends cateringReply({ data: part(() => CateringMemberList) }) {}
export class CateringMemberResp extends cateringReply({ data: part(() => CateringMember) }) {}
