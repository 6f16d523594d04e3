import { openReply } from "#/model/base_resp";
import { int } from "#/model/record";

/** How many members joined in a period, and how many there are. */
export class MemberNewResp extends openReply({ count: int, totalCount: int }) {}
