import { openReply } from "#/model/base_resp";
import { id, int, part, record, text } from "#/model/record";

/** A store's unattended mode, and the code plates that are bound to it. */
export class EntrustShopDetails extends record({
  status: int,
  autoDistribute: int,
  // The front door's plate and the address of its picture
  bindOrId: id,
  bindOrImgUrl: text,
  // The back door's plate
  queenId: id,
  queen: text,
  // The cashier desk's plate
  bindOrTableId: id,
  bindTableOrImgUrl: text,
  // The one that customers scan to leave
  bindLeaveShopOrId: id,
  bindLeaveShopUrl: text,
}) {
  /** A period is running, started by hand or by a time slot. */
  get unattended() {
    return this.status === 1;
  }
  /** The time slots are switched on. */
  get timed() {
    return this.autoDistribute === 1;
  }
}

export class EntrustShopDetailsResp extends openReply({ result: part(() => EntrustShopDetails) }) {}
