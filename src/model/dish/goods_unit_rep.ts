import { cateringReply } from "#/model/base_resp";
import { id, int, list, part, real, record, text } from "#/model/record";

/** What a dish is counted or weighed in. */
export class UnitModel extends record({ unit_id: id, type: int, name: text, weight_value: real }) {}

export class GoodsUnitRep extends cateringReply({ data: list(part(() => UnitModel)) }) {}
