import { isBound, PLATE_IDS, plateAddress, sendInCustomer } from "../../data/entrust";
import type { PanelFeature } from "../feature";

export default {
  codes: {
    门禁码牌: () =>
      PLATE_IDS.map((orId) => ({ code: plateAddress(orId), note: `${isBound(orId) ? "已绑定" : "空码牌"} ${orId}` })),
  },
  events: {
    托管门店来一位顾客: ({ store }) =>
      sendInCustomer(store)
        ? `${store.merchantName}：顾客购物20元，优惠2元；客服提交了一张退款5元的调款单`
        : `${store.merchantName}没有在托管，请先在托管服务里开启`,
  },
} satisfies PanelFeature;
