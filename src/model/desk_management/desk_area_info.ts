import { cateringReply } from "#/model/base_resp";
import { id, int, list, part, record, text } from "#/model/record";

/** An area of a restaurant, in which tables stand. */
export class DeskAreaInfoDetails extends record({ region_id: id, region_name: text }) {}

/** A page of areas. */
export class DeskAreaInfo extends record({ list: list(part(() => DeskAreaInfoDetails)), total_count: int }) {}

export class DeskAreaInfoResp extends cateringReply({ data: part(() => DeskAreaInfo) }) {}
