import { openReply } from "#/model/base_resp";
import { list, text } from "#/model/record";

/** The serial numbers of a merchant's cloud printers. */
export class FeieFindResp extends openReply({ printIds: list(text) }) {}
