import { type Answers, failed, ok, refused, success } from "../answer";
import { storesOf } from "../data/accounts";
import login from "./login";

const UNKNOWN = "门店不存在";

/** The shops that stores are bound to, by store and sales channel. */
const bound = new Map<string, string>();

export default {
  "catering store/list/simple": ({ account }) =>
    ok(
      (account.stores.length ? account.stores : [account.merchant]).map((store) => ({
        merchant_code: store.merchantCode,
        merchant_name: store.merchantName,
        merchant_address: "address" in store ? store.address : "",
      })),
    ),

  "catering market/channel/auth": ({ account, params }) => {
    if (!storesOf(account)?.includes(params.merchant_code)) return refused(UNKNOWN);
    return ok({ url: "/backend/pages/channel/authorise" });
  },

  "catering market/channel/shop/bind": ({ account, params }) => {
    if (!storesOf(account)?.includes(params.merchant_code)) return refused(UNKNOWN);
    if (!/^\d{6,}$/.test(params.channel_shop_id)) return refused("POI不存在，请核对后重试");
    const taken = [...bound].find(([store, shop]) => shop === params.channel_shop_id && store !== params.merchant_code);
    if (taken) return refused("该POI已绑定其他门店");
    bound.set(params.merchant_code, params.channel_shop_id);
    return { code: 200, msg: "绑定成功" };
  },

  "platform zq/login": login["open login"],
  "platform iot/device/list": {
    signedWith: "none",
    answer: ({ params: { merchantCode } }) => {
      const recorders =
        merchantCode === "S101" ? [{ deviceName: "店内录像机", deviceSn: "NVR24110057", merchantCode }] : [];
      return merchantCode ? success({ result: recorders }) : failed(UNKNOWN);
    },
  },
} satisfies Answers;
