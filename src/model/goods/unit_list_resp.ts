import { openReply } from "#/model/base_resp";
import { id, list, or, part, record, text } from "#/model/record";

/** What goods are counted in: a bottle, a bag, a kilogram. */
export class Unit extends record({ unitId: id, unitName: or(text, "") }) {}

export class UnitResp extends openReply({ result: list(part(() => Unit)) }) {}
