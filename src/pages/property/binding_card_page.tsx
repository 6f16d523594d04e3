import { reactive } from "vue";
import { bind, submitter } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { showBottomDialog } from "#/common/widgets/comm_dialog";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { Notice } from "#/common/widgets/notice";
import { PageFrame } from "#/common/widgets/page_frame";
import { AuthenticationInfo, CERTIFICATION } from "#/model/property/authentication_info";
import BANKS from "#/resource/bank_list.json";
import { page } from "#/router/page";
import type { MerchantParams } from "#/router/routes/property";
import { sendOrLookUp } from "#/services/lost_answer";
import { settleAccreditationSave } from "./property_presenter";

/** The review status to display. With no `button`, the form is read-only. */
function reviewOf({ status, bankCode, remark }: AuthenticationInfo) {
  if (status === CERTIFICATION.approved) {
    return { text: "审核通过", tone: "done", picture: "icon_examine_success_tips", button: null } as const;
  }
  if (status === CERTIFICATION.rejected) {
    const text = remark ? `审核失败,${remark}` : "审核失败";
    return { text, tone: "danger", picture: "icon_examine_fails_tips", button: "重新提交" } as const;
  }
  const picture = "icon_examining_tips";
  const isSubmitted = status === CERTIFICATION.submitted;
  if (isSubmitted && bankCode) return { text: "审核中", tone: "pending", picture, button: null } as const;
  const button = isSubmitted ? "提交" : "重新提交";
  return { text: "绑定提现银行卡，后台审核通过才可提现", tone: "info", picture, button } as const;
}

/** In the order of the form, which is also that of its checks. The identity number may end in X, so it has the text keyboard. */
const FIELDS = [
  ["提现人姓名", "name", "text"],
  ["联系人手机号", "contactPhone", "numeric"],
  ["身份证号码", "idCard", "text"],
  ["开户姓名", "bankOpenName", "text"],
  ["开户地区", "bankProvince", "text"],
  ["开户银行", "bankCode", undefined],
  ["支行名称", "bankBranchName", "text"],
  ["银行卡号", "bankCard", "numeric"],
] as const;

/** Submits the bank account for withdrawals, and shows its review status. */
export const BindingCardPage = page<MerchantParams & { data?: AuthenticationInfo }, true>(
  "BindingCardPage",
  ({ data = new AuthenticationInfo(), merchant }, self) => {
    const { text, tone, picture, button } = reviewOf(data);
    const form = reactive(data.withoutPassword());
    form.bankProvince = data.region;

    const showBankDialog = async () => {
      const names = BANKS.map(({ bankName }) => bankName);
      const bank = BANKS[(await showBottomDialog("选择银行", names, names.indexOf(form.bankName))) ?? -1];
      if (bank) Object.assign(form, { bankName: bank.bankName, bankCode: bank.value });
    };
    const submit = submitter(
      () => FIELDS.map(([label, key]) => form[key] === "" && `${label}不能为空`),
      async () => {
        const { state } = await sendOrLookUp({
          what: "提交",
          advice: "可能已经成功，请先返回，点“到账账户”查看审核状态。",
          send: () => settleAccreditationSave(merchant, form),
        });
        if (state === "done") self.close(true);
      },
    );

    const row = ([label, key, inputmode]: (typeof FIELDS)[number]) => {
      const value = key === "bankCode" ? form.bankName : form[key];
      if (!button) return <LinearLayout label={label} required value={value} />;
      return key === "bankCode" ? (
        <LinearLayout label={label} required value={value} placeholder="请选择" arrow onClick={showBankDialog} />
      ) : (
        <LinearLayout label={label} required placeholder="请输入" inputmode={inputmode} {...bind(form, key)} />
      );
    };
    const bottom = () =>
      button && (
        <BottomBar>
          <Button onClick={submit}>{button}</Button>
        </BottomBar>
      );

    return () => (
      <PageFrame title="绑定银行卡" v-slots={{ bottom }}>
        <Notice tone={tone} picture={picture}>
          {text}
        </Notice>
        <LinearGroup>{FIELDS.map(row)}</LinearGroup>
      </PageFrame>
    );
  },
);
