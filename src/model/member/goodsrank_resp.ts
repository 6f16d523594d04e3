import { openReply } from "#/model/base_resp";
import { int, list, part, record, text } from "#/model/record";

/** One article, and how many pieces of it a member has bought. */
export class AllList extends record({ goodsName: text, goodsQuantity: int }) {}

export class GoodRanksResp extends openReply({ allList: list(part(() => AllList)) }) {}
