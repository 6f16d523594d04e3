import { openReply } from "#/model/base_resp";
import { list, part, record, text } from "#/model/record";

/** A camera, as far as playback needs it. Its key and password, which the response also carries, are not read. */
export class Camera extends record({ uuid: text, name: text }) {}

export class DeviceResp extends openReply({ result: list(part(() => Camera)) }) {}
