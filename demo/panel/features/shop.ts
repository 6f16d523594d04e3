import { storesOf } from "../../data/accounts";
import { applyForRefund, mallOrdersOf, moveRider, STATE } from "../../data/mall_orders";
import type { PanelFeature, Visitor } from "../feature";

const ordersFor = ({ account }: Visitor) => mallOrdersOf(storesOf(account) ?? []);

export default {
  codes: {
    商城取货码: (visitor) =>
      ordersFor(visitor).flatMap(({ fetchCode, orderAndDeliveryCode, receiveName, orderNo }) =>
        fetchCode && orderAndDeliveryCode > 100 ? { code: fetchCode, note: `${receiveName} ${orderNo}` } : [],
      ),
  },
  events: {
    商城骑手前进一步(visitor) {
      const moved = ordersFor(visitor).filter((order) => moveRider(order));
      return moved.length ? `${moved.length} 位骑手前进了一步` : "没有等待骑手的商城订单";
    },
    商城骑手遇到异常(visitor) {
      const order = ordersFor(visitor).find(({ orderAndDeliveryCode }) =>
        [203, 204, 205].includes(orderAndDeliveryCode),
      );
      if (order) order.orderAndDeliveryCode = 207;
      return order ? `订单 ${order.orderNo} 配送异常` : "没有等待骑手的商城订单";
    },
    商城顾客申请退款(visitor) {
      const order = ordersFor(visitor).find(({ orderAndDeliveryCode }) => orderAndDeliveryCode === STATE.done);
      if (order) applyForRefund(order, true);
      return order ? `订单 ${order.orderNo} 申请整单退款` : "没有已完成的商城订单";
    },
  },
} satisfies PanelFeature;
