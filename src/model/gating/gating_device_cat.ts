import { openReply } from "#/model/base_resp";
import { id, int, list, orBlank, part, record, text } from "#/model/record";

/** The user name and password are what the camera form starts with. */
class GatingDeviceCatExtra extends record({ iotDataPlatform: text, username: text, password: text }) {}

/** A category of door devices or of cameras. */
export class GatingDeviceCat extends record({
  id,
  name: text,
  unitType: int,
  extra: orBlank(part(() => GatingDeviceCatExtra)),
  bindingSN: text,
}) {}
export class DeviceCatResp extends openReply({ result: orBlank(list(part(() => GatingDeviceCat))) }) {}

/** A serial number that a device can be bound to. */
class DeviceSn extends record({ sn: text }) {}
export class DeviceSnResp extends openReply({ result: orBlank(list(part(() => DeviceSn))) }) {}

class DeviceIotConfigTxMode extends record({ "Direct Connection": int }) {}
/** How the devices of a category connect. */
class DeviceIotConfig extends record({ txMode: part(() => DeviceIotConfigTxMode) }) {}
export class DeviceIotConfigResp extends openReply({ data: orBlank(part(() => DeviceIotConfig)) }) {}
