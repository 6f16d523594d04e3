import { ref } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { PageFrame } from "#/common/widgets/page_frame";
import { Tick } from "#/common/widgets/tick";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { RefundParams } from "#/router/routes/retail_order";
import css from "./order.module.css";
import { nextStep } from "./refund_step";

const KINDS = [
  { title: "仅退款", note: "在协商一致前提下，买家不退还货物，商家退款", path: Routes.orderRefundMoney },
  { title: "退货退款", note: "买家退还货物，商家退款", path: Routes.orderRefundGoods },
];

/** The first step of a refund: money alone, or for goods that come back. */
export const OrderRefundPage = page<RefundParams, true>("OrderRefundPage", ({ orderDetail }, self) => {
  const kinds = orderDetail.orderGoods?.length ? KINDS : KINDS.slice(0, 1);
  const chosen = ref(0);
  const bottom = () => (
    <BottomBar>
      <Button onClick={() => nextStep(self, kinds[chosen.value]!.path, { orderDetail })}>下一步</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="退款" v-slots={{ bottom }}>
      <Card rows class={css.first}>
        {kinds.map(({ title, note }, i) => (
          <Tick
            key={title}
            radio
            class={css.line}
            value={chosen.value === i}
            onChange={() => {
              chosen.value = i;
            }}
          >
            <span class={css.goods}>
              <strong>{title}</strong>
              <small>{note}</small>
            </span>
          </Tick>
        ))}
      </Card>
    </PageFrame>
  );
});
