import { shallowRef } from "vue";
import { RaisedButton } from "#/common/widgets/buttons";
import { PageFrame } from "#/common/widgets/page_frame";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import * as TakeoutPresenter from "#/pages/takeout/presenter/takeout_presenter";
import { page } from "#/router/page";
import type { OrderParams } from "#/router/routes/catering_order";
import { getOrderStatus } from "#/services/order/order_provider";
import { guarded } from "#/utils/guarded";
import { showRefundSheet } from "./cashier_order_refund_page";
import type { OrderAction } from "./order_actions";
import { money } from "./order_card_text";
import css from "./order_details.module.css";
import { OrderSection } from "./order_section";
import type { Section } from "./order_sections";

interface Details {
  sections: (order: RestaurantOrder) => Section[];
  actions: (order: RestaurantOrder) => OrderAction[];
  /** Whether this account may refund such an order; that it is paid and not yet refunded is known here. */
  mayRefund: () => boolean;
  /** An action leads back to the list. */
  closes?: boolean;
}

const DONE = 2;

/** The page of one order. It closes with true when the order was changed, so that the list below is read anew. */
export const orderDetailsPage = (name: string, { sections, actions, mayRefund, closes = false }: Details) =>
  page<OrderParams, true>(name, ({ orderNo, merchantCode }, self) => {
    const order = shallowRef<RestaurantOrder | null>(null);
    const failed = shallowRef(false);
    let changed = false;

    const ask = () => TakeoutPresenter.getOrderDetails(orderNo, merchantCode);
    const load = async () => {
      failed.value = false;
      const loaded = await ask().catch(() => null);
      if (loaded) order.value = loaded;
      else failed.value = !order.value;
    };
    const leave = () => self.close(changed || undefined);
    const afterChange = () => {
      changed = true;
      return closes ? leave() : load();
    };
    const act = guarded(async (action: OrderAction) => {
      try {
        if (await action.send(order.value!)) await afterChange();
      } catch (error) {
        changed = true; // perhaps: the answer can be lost
        await load();
        throw error;
      }
    });
    const refund = async () => {
      if (!(await showRefundSheet(order.value!, ask))) return;
      changed = true;
      await load();
    };
    void load();

    const head = ({ orderStatus, orderMerchant, orderDiscount, orderAmt }: RestaurantOrder) => (
      <header class={css.head}>
        <p>{getOrderStatus(orderStatus)}</p>
        <p class={css.amount}>
          {money(orderMerchant?.receiptAmt)}
          {(orderDiscount?.discountAmt ?? 0) > 0 && <s>{money(orderAmt)}</s>}
        </p>
      </header>
    );
    const buttons = (shown: RestaurantOrder) => {
      const refundable = shown.orderStatus === DONE && shown.orderRefundStatus !== 1 && mayRefund();
      const allowed = actions(shown);
      return (
        (refundable || allowed.length > 0) && (
          <footer class={css.buttons}>
            {refundable && (
              <RaisedButton class={css.refund} onClick={refund}>
                退款
              </RaisedButton>
            )}
            {allowed.map((action) => (
              <RaisedButton key={action.label} class={action.look && css[action.look]} onClick={() => act(action)}>
                {action.label}
              </RaisedButton>
            ))}
          </footer>
        )
      );
    };
    return () => {
      const shown = order.value;
      return (
        <PageFrame
          title="订单详情"
          backText="订单列表"
          onBack={leave}
          onSystemBack={() => {
            leave();
            return false;
          }}
          v-slots={{
            default: () => (
              <>
                {shown && head(shown)}
                {shown && sections(shown).map((section, i) => <OrderSection key={i} section={section} />)}
                {failed.value && (
                  <button type="button" class={css.failed} onClick={load}>
                    加载失败！点击重试！
                  </button>
                )}
              </>
            ),
            bottom: () => shown && buttons(shown),
          }}
        />
      );
    };
  });
