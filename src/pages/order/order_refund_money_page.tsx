import { onMounted, ref } from "vue";
import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { LinearGroup, RemarkColumn } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { useTyping } from "#/common/widgets/typing";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { RefundParams } from "#/router/routes/retail_order";
import { getPayTypeName } from "#/services/pay_util";
import { moneyText } from "#/utils/money";
import css from "./order.module.css";
import { nextStep } from "./refund_step";
import { TypedRefund } from "./typed_refund";

/** The page for typing the amount of a refund without goods. */
export const OrderRefundMoneyPage = page<RefundParams, true>("OrderRefundMoneyPage", ({ orderDetail }, self) => {
  const state = new TypedRefund(orderDetail);
  const field = ref<HTMLInputElement>();
  onMounted(() => field.value?.focus({ preventScroll: true }));
  const typing = useTyping(
    () => state.amount,
    (typed) => state.type(typed),
  );

  const bottom = () => (
    <BottomBar>
      <Button disabled={!state.isValid} onClick={() => nextStep(self, Routes.orderRefundConfirm, state.draft)}>
        下一步
      </Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="退款" v-slots={{ bottom }}>
      <Card class={css.first}>
        <p class={css.goods}>
          <strong>原路退回</strong>
          <small>退款方式：{getPayTypeName(orderDetail.payType)}</small>
        </p>
      </Card>
      <Card>
        <label>
          退款金额
          <span class={css.amount}>
            {"¥ "}
            <input ref={field} inputmode="decimal" maxlength={8} placeholder="请输入退款金额" {...typing()} />
          </span>
        </label>
        <p class={css.limit}>
          {`该笔订单可退金额为${moneyText(orderDetail.refundable, { format: "real", sign: "¥ " })}, `}
          <Button plain small look="main" onClick={() => state.takeAll()}>
            全额退款
          </Button>
        </p>
      </Card>
      <LinearGroup>
        <RemarkColumn placeholder="退款备注（选填）" maxlength={20} {...bind(state, "remark")} />
      </LinearGroup>
    </PageFrame>
  );
});
