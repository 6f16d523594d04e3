import { passes } from "#/common/form";
import { loginInfo } from "#/global";
import * as MemberPresenter from "#/pages/member/member_presenter";
import { MemberState } from "#/pages/member/member_state";
import { sendOrLookUp } from "#/services/lost_answer";
import { requestPermissionsWithPermissionType } from "#/services/permission/permission_manager";
import { guarded } from "#/utils/guarded";

export class MemberPointModifyPageState extends MemberState {
  /** Negative to take points away. */
  modPoint: number | null = null;
  remark = "";

  readonly send = guarded(async () => {
    if (!(await requestPermissionsWithPermissionType("pointConfig"))) return;
    const { modPoint, remark } = this;
    if (!passes([(modPoint ?? 0) === 0 && "请输入积分"])) return;
    const { operatorId } = loginInfo();
    const { state } = await sendOrLookUp({
      what: "积分调整",
      advice: "可能已经成功，请先核对积分明细，不要直接重复调整。",
      once: { name: "积分调整", subject: `points ${this.member.memberId}`, content: modPoint },
      send: () => MemberPresenter.modifyMember(this.member.memberId, { remark, modPoint, operatorId }),
    });
    if (state === "refused") return;
    this.modPoint = null;
    this.remark = "";
    await this.reload();
  });
}
