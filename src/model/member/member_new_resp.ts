import { Envelope } from "#/model/base_resp";
import { int, record, text } from "#/model/record";

/** How many members joined in a period, and how many there are. */
export class MemberNewResp extends record(
  { subCode: text, subMsg: text, code: text, msg: text, count: int, totalCount: int },
  Envelope,
) {}
