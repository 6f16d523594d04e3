import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import { Nothing } from "#/common/widgets/nothing";
import { CountField } from "#/common/widgets/number_field";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import type { OrderGoods, RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { guarded } from "#/utils/guarded";
import { moneyText } from "#/utils/money";
import css from "./cashier_order_refund_page.module.css";
import { RefundState } from "./refund";
import { amountFor, refundableOf, remainingOf } from "./refund_amount";

/** Offers the lines of an order for a refund: true when the order may have changed. `ask` fetches the order again. */
export async function showRefundSheet(order: RestaurantOrder, ask: () => Promise<RestaurantOrder | null>) {
  const state = new RefundState(order, ask);
  await showSheet((sheet) => {
    const refund = guarded(async () => {
      const question = `确认要退款${moneyText(state.amount, { format: "real" })}么？`;
      const isSure = await confirm(question, { title: "退款确认", okButton: "确认" });
      if (isSure && (await state.send())) sheet.close();
    });
    const row = (line: OrderGoods, i: number) => (
      <li key={i} class={css.line}>
        <NetImage src={line.goodsImg} size={57} />
        <div class={css.dish}>
          <strong>{line.goodsName}</strong>
          <span>
            <Money value={state.isWholeOnly ? line.goodsPrice : amountFor(state.order, line, 1)} />{" "}
            <small class={css.note}>x{line.goodsCnt}</small>
          </span>
        </div>
        <CountField
          label={line.goodsName ?? ""}
          max={refundableOf(line)}
          disabled={state.isWholeOnly}
          {...bind(line, "refundSelectCnt")}
          // The whole order goes back, with the last part of a weighed dish, for which the request has no count.
          {...(state.isWholeOnly && { value: remainingOf(line) })}
        />
      </li>
    );
    const action = () => (
      <Button plain look="main" disabled={state.isWholeOnly} onClick={() => state.selectAll()}>
        全选
      </Button>
    );
    const bottom = () => (
      <Button disabled={state.amount <= 0} onClick={refund}>
        退款{state.amount > 0 && moneyText(state.amount)}
      </Button>
    );
    return () => (
      <SheetFrame
        padded
        title="订单退款"
        subTitle={state.isWholeOnly ? "有优惠的订单只能整单退款" : "选择退款的商品"}
        v-slots={{ action, bottom }}
      >
        {state.lines.length > 0 ? <ul>{state.lines.map(row)}</ul> : <Nothing text="暂无可选商品" />}
      </SheetFrame>
    );
  });
  return state.mayHaveChanged;
}
