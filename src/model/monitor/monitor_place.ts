import { openReply } from "#/model/base_resp";
import { id, list, orBlank, part, record, text } from "#/model/record";

/** A province, city, area or store in the camera platform's tree of places. */
export class MonitorPlaceItem extends record({ id: text, name: text }) {}
class MonitorPlace extends record({
  group: list(part(() => MonitorPlaceItem)),
  store: list(part(() => MonitorPlaceItem)),
}) {}
export class MonitorPlaceResp extends openReply({ result: orBlank(part(() => MonitorPlace)) }) {}

export class Floor extends record({ name: text, id }) {}
export class FloorResp extends openReply({ result: orBlank(list(part(() => Floor))) }) {}
