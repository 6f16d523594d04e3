import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { DetailHead } from "#/common/widgets/detail_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import * as TakeoutPresenter from "#/pages/takeout/presenter/takeout_presenter";
import { page } from "#/router/page";
import type { OrderParams } from "#/router/routes/catering_order";
import { getOrderStatus, isRefunded, OrderStatus } from "#/services/order/order_provider";
import { guarded } from "#/utils/guarded";
import { showRefundSheet } from "./cashier_order_refund_page";
import { type OrderAction, perform } from "./order_actions";
import { amountBeforeDiscount } from "./order_card_text";
import { OrderSection } from "./order_section";
import type { Section } from "./order_sections";
import { refundNote } from "./refund_amount";

interface Details {
  sections: (order: RestaurantOrder) => Section[];
  actions: (order: RestaurantOrder) => OrderAction[];
  /** Whether this account may refund at all; the order's own state is checked here. */
  mayRefund: () => boolean;
  /** A successful action leads back to the list. */
  closes?: boolean;
}

/** The page of one order. It closes with true when the order was changed, so that the list below reloads. */
export const orderDetailsPage = (name: string, { sections, actions, mayRefund, closes = false }: Details) =>
  page<OrderParams, true>(name, ({ orderNo, merchantCode }, self) => {
    const ask = () => TakeoutPresenter.getOrderDetails(orderNo, merchantCode);
    const details = new Loaded(ask);
    let changed: true | undefined;
    void details.load();
    self.onLeave(() => self.close(changed));

    const reload = () => {
      changed = true;
      return details.reload();
    };
    const act = guarded(async (action: OrderAction, order: RestaurantOrder) => {
      const state = await perform(action, order, merchantCode);
      if (state === "done" && closes) self.close(true);
      else if (state) await reload();
    });
    const refund = async (order: RestaurantOrder) => {
      if (await showRefundSheet(order, ask)) await reload();
    };

    const draw = (order: RestaurantOrder) => (
      <>
        <DetailHead
          caption={[getOrderStatus(order.orderStatus), refundNote(order)].filter(Boolean).join(" · ")}
          before={amountBeforeDiscount(order)}
        >
          <Money value={order.orderMerchant?.receiptAmt} absent="" />
        </DetailHead>
        {sections(order).map((section, i) => (
          <OrderSection key={i} section={section} />
        ))}
      </>
    );
    const bottom = () => {
      const order = details.value;
      if (!order) return null;
      const isRefundable = order.orderStatus === OrderStatus.done && !isRefunded(order) && mayRefund();
      const allowed = actions(order);
      if (!isRefundable && allowed.length === 0) return null;
      return (
        <BottomBar>
          {isRefundable && (
            <Button look="second" onClick={() => refund(order)}>
              退款
            </Button>
          )}
          {allowed.map((action) => (
            <Button key={action.label} look={action.look} onClick={() => act(action, order)}>
              {action.label}
            </Button>
          ))}
        </BottomBar>
      );
    };
    return () => (
      <PageFrame title="订单详情" backText="订单列表" v-slots={{ bottom }}>
        <LoadedView loaded={details} what="订单" draw={draw} />
      </PageFrame>
    );
  });
