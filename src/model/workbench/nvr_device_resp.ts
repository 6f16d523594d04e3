/*
 * Models a store's camera recorders as a reply lists them, with a count beside the list.
 */
import { openReply } from "#/model/base_resp";
import { int, list, part, record, text } from "#/model/record";

/** A camera recorder of a store. */
export class NvrDevice extends record({ deviceName: text, deviceSn: text }) {}

export class NvrDeviceResp extends openReply({ result: list(part(() => NvrDevice)), totalCount: int }) {}
