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
    await Promise.all([this.reload(), this.tiers.refresh()]);
  }

  /** The sheet closes with "paid" once the recharge is made. */
  async payInCash(totalAmount: string, sheet: Entry<"code" | "paid">) {
    const state = await cashRecharge(this.member.memberId, totalAmount, {
      isOpen: () => sheet.isOpen,
      onPaid: () => {
        sheet.close("paid");
        void this.start();
      },
      onPaidLater: () => this.reload(),
    });
    if (state === "unknown") void this.reload();
  }

  /** `isShown`: whether this page is still open, for a payment that is confirmed late. */
  async payByCode(totalAmount: string, isShown: () => boolean) {
    const onPaid = () => isShown() && this.start();
    const scan = { memberId: this.member.memberId, totalAmount, type: "Normal", onPaidLater: onPaid } as const;
    if (await Application.pushForResult(Routes.memberScanCode, scan)) await onPaid();
    else if (isShown()) await this.reload(); // an outcome may have stayed unknown
  }
}
