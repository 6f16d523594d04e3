import { payServiceOrder, serviceOrdersOf } from "../../data/service_orders";
import type { PanelFeature } from "../feature";

export default {
  events: {
    扫码支付服务订单({ account }) {
      const order = serviceOrdersOf(account.merchant.merchantCode).find(({ isPaid }) => !isPaid);
      if (order) payServiceOrder(order);
      return order ? `服务订单 ${order.orderNo} 已支付` : "没有未支付的服务订单";
    },
  },
} satisfies PanelFeature;
