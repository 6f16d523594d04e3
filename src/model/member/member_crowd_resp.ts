import { openReply } from "#/model/base_resp";
import { id, int, list, part, record, text } from "#/model/record";

export const CROWD_TYPE = { marketing: 0, feature: 1 };

/** A label. The backend keeps it as the crowd of members who have it. */
export class MemberCrowd extends record({ crowdId: id, crowdType: int, crowdName: text }) {
  /** While labels are being chosen: the member has this one. */
  selected = false;
}

export class MemberCrowdResp extends openReply({ memberCrowd: list(part(() => MemberCrowd)) }) {}
