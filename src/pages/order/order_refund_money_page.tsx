import { onMounted, ref } from "vue";
import { bind } from "#/common/form";
import { undoesScan } from "#/common/hardware_scanner";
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
import { cents, moneyText } from "#/utils/money";
import { getDoubleByValueStr, realText } from "#/utils/num_util";
import css from "./order.module.css";
import { nextStep } from "./refund_step";

const AMOUNT = /^(\d+(\.\d{0,2})?|\.\d{1,2})$/;
/** A Chinese keyboard writes "。" for the point: dropping it would make 125 of 12.5. */
const amountPart = (typed: string) => typed.replaceAll("。", ".").replace(/[^\d.]/g, "");

/** The page for typing the amount of a refund without goods. The amount is passed on exactly as typed. */
export const OrderRefundMoneyPage = page<RefundParams, true>("OrderRefundMoneyPage", ({ orderDetail }, self) => {
  const { refundable, payType } = orderDetail;
  const amount = ref("");
  const remark = ref("");
  const field = ref<HTMLInputElement>();
  onMounted(() => field.value?.focus({ preventScroll: true }));
  const typing = useTyping(
    () => amount.value,
    (typed) => {
      amount.value = amountPart(typed);
    },
  );
  const isValid = () => AMOUNT.test(amount.value) && cents(getDoubleByValueStr(amount.value)) <= cents(refundable);
  const takeAll = () => {
    amount.value = realText(refundable);
  };
  const goOn = () =>
    nextStep(self, Routes.orderRefundConfirm, {
      orderDetail,
      refundCount: 0,
      refundAmount: amount.value,
      goodsDetail: "",
      orderRemark: remark.value,
    });

  const bottom = () => (
    <BottomBar>
      <Button disabled={!isValid()} onClick={goOn}>
        下一步
      </Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="退款" v-slots={{ bottom }}>
      <Card class={css.first}>
        <p class={css.goods}>
          <strong>原路退回</strong>
          <small>退款方式：{getPayTypeName(payType)}</small>
        </p>
      </Card>
      <Card>
        <label>
          退款金额
          <span class={css.amount}>
            {"¥ "}
            <input
              ref={field}
              inputmode="decimal"
              maxlength={8}
              placeholder="请输入退款金额"
              {...typing()}
              {...undoesScan()}
            />
          </span>
        </label>
        <p class={css.limit}>
          {`该笔订单可退金额为${moneyText(refundable, { format: "real", sign: "¥ " })}, `}
          <Button plain small look="main" onClick={takeAll}>
            全额退款
          </Button>
        </p>
      </Card>
      <LinearGroup>
        <RemarkColumn placeholder="退款备注（选填）" maxlength={20} {...bind(remark, "value")} />
      </LinearGroup>
    </PageFrame>
  );
});
