import { openReply } from "#/model/base_resp";
import { list, orBlank, part, record, text } from "#/model/record";

/** A device of a store, as the platform lists it. */
export class GatingDevice extends record({ device_cat_id: text }) {}

export class GatingDeviceListResp extends openReply({ data: orBlank(list(part(() => GatingDevice))) }) {}
