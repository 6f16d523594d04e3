import { Loaded } from "#/common/loaded";
import type { MemberCrowd } from "#/model/member/member_crowd_resp";
import type { Id } from "#/model/record";
import * as MemberPresenter from "#/pages/member/member_presenter";
import { sendOrLookUp } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";

export class MemberChooseLabelPageState {
  /** All labels, the member's marked. Without the marks a tap could not tell adding from removing, so both replies are needed. */
  readonly crowds = new Loaded(async () => {
    const all = await MemberPresenter.queryAllCrowds();
    const own = all && (await MemberPresenter.queryMemberCrowd(this.memberId));
    if (!all || !own) return null;
    for (const crowd of all) crowd.selected = own.some(({ crowdId }) => crowdId === crowd.crowdId);
    return all;
  });

  constructor(private readonly memberId: Id) {}

  readonly toggle = guarded(async (crowd: MemberCrowd) => {
    const send = () => MemberPresenter.setMemberCrowd(this.memberId, crowd.crowdId, !crowd.selected);
    const { state } = await sendOrLookUp({ what: null, send });
    if (state === "refused") return;
    if (state === "done") crowd.selected = !crowd.selected;
    await this.crowds.reload(); // also after a lost response, when only the backend knows
  });
}
