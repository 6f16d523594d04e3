import { defineComponent } from "vue";
import { FlatButton, RaisedButton } from "#/common/widgets/buttons";
import { confirm } from "#/common/widgets/comm_dialog";
import { NetImage } from "#/common/widgets/net_image";
import { CountField } from "#/common/widgets/number_field";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { open } from "#/overlay/stack";
import { guarded } from "#/utils/guarded";
import { realText } from "#/utils/num_util";
import css from "./cashier_order_refund_page.module.css";
import { money } from "./order_card_text";
import { leftOf, RefundState } from "./refund";

/** Offers the lines of an order for a refund: true when one was made. `ask` gets the order anew. */
export async function showRefundSheet(
  order: RestaurantOrder,
  ask: () => Promise<RestaurantOrder | null>,
): Promise<boolean> {
  const state = new RefundState(order, ask);
  const sheet = open<boolean>({
    look: "sheet",
    draw: () => <CashierOrderRefundPage state={state} onClose={(refunded) => sheet.close(refunded)} />,
  });
  return (await sheet.result) ?? false;
}

const CashierOrderRefundPage = defineComponent(
  (props: { state: RefundState; onClose: (refunded: boolean) => void }) => {
    const { state } = props;
    const refund = guarded(async () => {
      const sure = await confirm(`确认要退款￥${realText(state.amount)}么？`, { title: "退款确认", okButton: "确认" });
      if (sure && (await state.send())) props.onClose(true);
    });
    return () => (
      <div class={css.sheet}>
        <header class={css.bar}>
          <FlatButton class={css.back} icon="icon_table_back" onClick={() => props.onClose(false)}>
            订单详情
          </FlatButton>
          <h2 class={css.title}>订单退款</h2>
          <FlatButton class={css.all} disabled={state.isWholeOnly} onClick={() => state.selectAll()}>
            全选
          </FlatButton>
        </header>
        <p class={css.caption}>{state.isWholeOnly ? "有优惠的订单只能整单退款" : "选择退款的商品"}</p>
        <ul class={css.lines}>
          {state.lines.map((line, i) => (
            <li key={String(line.orderGoodsId ?? i)} class={css.line}>
              <NetImage src={line.goodsImg} size={57} />
              <div class={css.dish}>
                <strong>{line.goodsName}</strong>
                <span class={css.price}>
                  {money(state.priceOf(line))} <small>x{line.goodsCnt}</small>
                </span>
              </div>
              <CountField
                label={line.goodsName ?? ""}
                value={line.refundSelectCnt}
                max={leftOf(line)}
                disabled={state.isWholeOnly}
                onChange={(count) => {
                  line.refundSelectCnt = count;
                }}
              />
            </li>
          ))}
          {state.lines.length === 0 && <li class={css.none}>暂无可选商品</li>}
        </ul>
        <footer class={css.foot}>
          <RaisedButton disabled={state.amount <= 0} onClick={refund}>
            退款{state.amount > 0 && money(state.amount)}
          </RaisedButton>
        </footer>
      </div>
    );
  },
);
