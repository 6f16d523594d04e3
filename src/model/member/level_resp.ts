import { openReply } from "#/model/base_resp";
import { id, list, part, record, text } from "#/model/record";

/** A member level. */
export class Items extends record({ levelId: id, levelName: text }) {}

export class LevelResp extends openReply({ items: list(part(() => Items)) }) {}
