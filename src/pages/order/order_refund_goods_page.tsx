import { undoesScan } from "#/common/hardware_scanner";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { Hint } from "#/common/widgets/hint";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import { CountField } from "#/common/widgets/number_field";
import { PageFrame } from "#/common/widgets/page_frame";
import { Tick } from "#/common/widgets/tick";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { RefundParams } from "#/router/routes/retail_order";
import css from "./order.module.css";
import { nextStep } from "./refund_step";
import { getItemRefundAmount, ReturnedGoods, type ReturnLine } from "./returned_goods";

/** The goods that come back are picked, and the refund follows from them. */
export const OrderRefundGoodsPage = page<RefundParams, true>("OrderRefundGoodsPage", ({ orderDetail }, self) => {
  const state = new ReturnedGoods(orderDetail);
  const scans = undoesScan(() => state.snapshot());

  const row = (line: ReturnLine, i: number) => {
    const { goodsName, goodsId, quantity, isWeighed } = line.goods;
    const name = (
      <>
        <NetImage src={null} size={32} />
        <span class={css.goods}>
          {goodsName}
          <small>{goodsId}</small>
        </span>
      </>
    );
    return (
      <li key={i} class={css.returned} {...scans}>
        {state.isWholeOnly ? (
          <div class={css.line}>{name}</div>
        ) : (
          <Tick class={css.line} value={line.isTicked} onChange={(value: boolean) => state.tick(line, value)}>
            {name}
          </Tick>
        )}
        <div class={css.share}>
          <span>
            退款金额：
            <Money value={getItemRefundAmount(line)} />
          </span>
          {!isWeighed && (
            <CountField
              label={`${goodsName ?? ""}退货数量`}
              value={line.count}
              max={quantity ?? 0}
              disabled={state.isWholeOnly}
              onChange={(count: number) => state.setCount(line, count)}
            />
          )}
        </div>
      </li>
    );
  };
  const bottom = () => (
    <BottomBar>
      <div class={css.all}>
        <Tick value={state.isAllTicked} onChange={(value: boolean) => state.tickAll(value)}>
          全选
        </Tick>
      </div>
      <p class={[css.figures, css.total]}>
        <small>已选择 {state.count} 件商品</small>
        <span>
          退款
          <Money class={css.paid} value={state.amount} />
        </span>
      </p>
      <Button disabled={state.count === 0} onClick={() => nextStep(self, Routes.orderRefundConfirm, state.draft)}>
        下一步
      </Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="退款" v-slots={{ bottom }}>
      {state.isWholeOnly && <Hint text="有优惠的订单只能整单退款" />}
      <Card rows class={!state.isWholeOnly && css.first}>
        <ul>{state.lines.map(row)}</ul>
      </Card>
    </PageFrame>
  );
});
