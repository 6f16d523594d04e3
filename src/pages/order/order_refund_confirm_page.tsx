import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { PageFrame } from "#/common/widgets/page_frame";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { RefundDraft } from "#/router/routes/retail_order";
import { getPayTypeName } from "#/services/pay_util";
import { guarded } from "#/utils/guarded";
import css from "./order.module.css";
import { refund } from "./order_presenter";

/** The last step of a refund, which sends it. */
export const OrderRefundConfirmPage = page<RefundDraft, true>("OrderRefundConfirmPage", (draft, self) => {
  const send = guarded(async () => {
    const outcome = await refund(draft);
    // The order's page reads the order again.
    if (outcome.state === "earlier" || outcome.state === "changed") self.close(true);
    if (outcome.state !== "done") return;
    try {
      await Application.push(Routes.orderRefundDetail, { refundNo: outcome.number!, refundCount: draft.refundCount });
    } finally {
      self.close(true);
    }
  });
  const bottom = () => (
    <BottomBar>
      <p class={css.goods}>
        <small>退款给买家:</small>
        <strong class={css.paid}>￥ {draft.refundAmount}</strong>
      </p>
      <Button onClick={send}>确认退款</Button>
    </BottomBar>
  );
  const payType = getPayTypeName(draft.orderDetail.payType);
  return () => (
    <PageFrame title="退款" v-slots={{ bottom }}>
      <Card class={css.first}>
        <p class={css.goods}>
          <strong>原路退回</strong>
          <small>该笔订单通过「{payType}支付」收款，资金将退回到买家支付账户</small>
        </p>
      </Card>
    </PageFrame>
  );
});
