import { openReply } from "#/model/base_resp";
import { id, int, list, orBlank, part, record, text, textOf } from "#/model/record";

/** A door-access or other device of a store. Its MQTT credentials are not read, and so never held. */
export class GatingDevice extends record({
  id,
  unitType: int,
  store_id: id,
  device_eui: text,
  device_name: text,
  device_cat_id: text,
  description: text,
  status: int,
  create_time: text,
  address: text,
  txMode: textOf,
  device_cat_name: text,
  txModeName: text,
  bindingSN: text,
}) {}

export class GatingDeviceListResp extends openReply({ data: orBlank(list(part(() => GatingDevice))) }) {}
