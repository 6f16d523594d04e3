import { ref } from "vue";
import { passes } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import textCss from "#/common/widgets/text.module.css";
import shared from "#/pages/member/member.module.css";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { MemberParams } from "#/router/routes/member";
import { requestPermissionsWithPermissionType } from "#/services/permission/permission_manager";
import { guarded } from "#/utils/guarded";
import { isAmount } from "#/utils/money";
import { showInputAmountSheet } from "./amount_sheet";
import css from "./storage.module.css";

const entry = (picture: PictureName, title: string, subTitle: string, onClick: () => unknown) => (
  <Card>
    <button type="button" class={css.entry} onClick={onClick}>
      <Picture name={picture} size={40} />
      <span class={shared.grows}>
        <strong>{title}</strong>
        <span class={textCss.quiet}>{subTitle}</span>
      </span>
      <Picture name="ic_mini_arrow_right" size={16} class={textCss.quiet} />
    </button>
  </Card>
);

/** The menu for a member's balance: recharges and deductions. */
export const MemberStoragePage = page<MemberParams>("MemberStoragePage", ({ member }) => {
  const amount = ref("");

  const recharge = guarded(async () => {
    if (!(await requestPermissionsWithPermissionType("balanceConfig"))) return;
    await Application.push(Routes.memberStorageSale, { member });
  });
  const scanForDeduction = async () => {
    const totalAmount = amount.value;
    if (!passes([!isAmount(totalAmount) && "输入扣减金额"])) return;
    amount.value = "";
    await Application.push(Routes.memberScanCode, { memberId: member.memberId, totalAmount, type: "BalanceDeduction" });
  };
  const deduct = guarded(async () => {
    if (!(await requestPermissionsWithPermissionType("balancePayConfig"))) return;
    void showInputAmountSheet({
      title: "输入扣减金额",
      placeholder: "输入自定义扣减金额",
      amount,
      onNext: (sheet) => {
        sheet.close();
        return scanForDeduction();
      },
    });
  });

  const actions = () => (
    <Button plain look="main" onClick={() => Application.push(Routes.memberRecord, { member })}>
      储值记录
    </Button>
  );
  return () => (
    <PageFrame title="会员储值" v-slots={{ actions }}>
      <div class={shared.spaced}>
        {entry("ic_member_recharge", "会员充值", "支持现金和扫码充值", recharge)}
        {entry("ic_member_deduction", "余额扣减", "请顾客提供会员卡二维码进行扣减", deduct)}
      </div>
    </PageFrame>
  );
});
