import { Loaded } from "#/common/loaded";
import type { RechargeReturnActivityRule } from "#/model/member/recharge_prizerule_resp";
import type { Entry } from "#/overlay/stack";
import * as MemberPresenter from "#/pages/member/member_presenter";
import { MemberState } from "#/pages/member/member_state";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { cashRecharge } from "./cash_recharge";

export class MemberStorageSalePageState extends MemberState {
  readonly tiers = new Loaded(() => MemberPresenter.requestRechargeTiers(this.member.memberId));
  chosen: RechargeReturnActivityRule | null = null;

  /** On opening and after each recharge: the present balance, and all tiers. */
  async start() {
    this.chosen = null;
    await Promise.all([this.reload(), this.tiers.reload()]);
  }

  /** The sheet closes with "paid" once the recharge is made. */
  async payInCash(totalAmount: string, sheet: Entry<"code" | "paid">) {
    await cashRecharge(this.member.memberId, totalAmount, {
      isOpen: () => sheet.isOpen,
      onPaid: () => {
        sheet.close("paid");
        void this.start();
      },
    });
    // Reload after a refusal too: an earlier unsettled payment may have been confirmed meanwhile.
    if (sheet.isOpen) void this.reload();
  }

  /** `isShown`: whether this page is still open. */
  async payByCode(totalAmount: string, isShown: () => boolean) {
    const scan = { memberId: this.member.memberId, totalAmount, type: "Normal" } as const;
    const isPaid = await Application.pushForResult(Routes.memberScanCode, scan);
    // Reload without a result too: the payment's outcome may be unknown.
    if (isShown()) await (isPaid ? this.start() : this.reload());
  }
}
