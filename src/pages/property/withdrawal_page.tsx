import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { Notice } from "#/common/widgets/notice";
import { PageFrame } from "#/common/widgets/page_frame";
import { useTyping } from "#/common/widgets/typing";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { MerchantParams } from "#/router/routes/property";
import { madeChange } from "#/utils/changes";
import css from "./property.module.css";
import { WithdrawalPageState } from "./withdrawal_page_state";

/** Moves money to the store's certified bank account. */
export const WithdrawalPage = page<MerchantParams & { data?: number }, "done" | "unknown">(
  "WithdrawalPage",
  ({ data = 0, merchant }, self) => {
    const state = new WithdrawalPageState(merchant, data);
    void state.certification.load();

    const setAmount = (text: string) => {
      state.amount = text;
    };
    const typing = useTyping(() => state.amount, setAmount);

    const openCard = async () => {
      const record = await state.recordForForm();
      if (!record || !self.isOpen) return;
      const isChanged = await madeChange(Application.pushForResult(Routes.bindingCardPage, { data: record, merchant }));
      await Promise.all([isChanged && state.certification.reload(), state.readBalance()]);
    };
    const openRecords = async () => {
      await Application.pushForResult(Routes.withdrawalRecordPage, { merchant });
      await state.readBalance();
    };
    const submit = async () => {
      const outcome = await state.submit();
      if (outcome) self.close(outcome);
    };

    const account = () => {
      const { value: record, status } = state.certification;
      if (record?.isApproved) return { value: record.bankName, explanation: record.bankCard };
      if (status === "failed") return { placeholder: "重试", explanation: "到账账户未能加载" };
      return { placeholder: "请添加", explanation: "请添加与认证主体一致的银行卡" };
    };

    return () => (
      <PageFrame title="提现">
        {state.certification.value?.isApproved === false && (
          <Notice tone="pending">
            当前店铺主体为企业，提现至对私账户存在安全风险，建议绑定一张对公银行卡。
            <span class={css.advice}>去绑卡</span>
          </Notice>
        )}
        <LinearGroup>
          <LinearLayout label="到账账户" {...account()} arrow onClick={openCard} />
        </LinearGroup>
        <Card>
          <p>提现金额</p>
          <div class={css.amount}>
            <span>¥</span>
            <input
              inputmode="decimal"
              autocomplete="off"
              aria-label="提现金额"
              placeholder={`最多提现金额${state.maximum}元`}
              {...typing()}
            />
          </div>
          <div class={css.all}>
            <Button plain look="main" onClick={() => setAmount(state.maximum)}>
              全部提现
            </Button>
          </div>
        </Card>
        <div class={css.buttons}>
          <Button onClick={submit}>提现</Button>
          <Button plain look="main" onClick={openRecords}>
            提现记录
          </Button>
        </div>
      </PageFrame>
    );
  },
);
