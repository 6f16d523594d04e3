import { Envelope, envelope } from "#/model/base_resp";
import { id, list, or, part, record, sparse, text } from "#/model/record";

/** What goods are counted in: a bottle, a bag, a kilogram. */
export class Unit extends record({ unitId: id, unitName: or(text, "") }) {}

export class UnitResp extends record({ ...envelope, result: sparse(list(part(() => Unit))) }, Envelope) {}
