import { type Answers, failed, success } from "../answer";
import { STORES, storeOf, storesOf } from "../data/accounts";
import { retailPageOf } from "../stock_answer";

/** The Pospal store's name, by the code of the store that is bound to it. The key is never given back, so it is not kept. */
const bound = new Map([
  [STORES.zhongshan.merchantCode, "海风小馆一店"],
  [STORES.binjiang.merchantCode, "海风小馆二店"],
]);
const NOT_BOUND = "该门店未绑定银豹";

export default {
  "platform zq/shop/getBindPospalList": ({ account, params }) => {
    const codes = storesOf(account, params.merchantCode);
    if (!codes) return failed("门店不存在");
    const rows = Object.values(STORES)
      .filter(({ merchantCode }) => codes.includes(merchantCode) && bound.has(merchantCode))
      .map(({ merchantId, merchantCode, merchantName, address }) => ({
        id: merchantId,
        merchantCode,
        merchantName,
        province: "福建省",
        address,
        pospalName: bound.get(merchantCode),
      }));
    return success({ result: retailPageOf(rows, params).items });
  },

  "platform zq/shop/bindingPospalShop": ({ account, params }) => {
    const store = storeOf(account, params.merchantCode);
    if (!store || store === account.appId) return failed("请选择要绑定的门店");
    if (!params.pospalAppId || !params.appKey || !params.addPrefix) return failed("银豹账号信息不完整");
    if (bound.has(store)) return failed("该门店已绑定银豹");
    bound.set(store, params.pospalName ?? "");
    return success({ msg: "绑定成功" });
  },

  "platform zq/shop/syncGoods": ({ params }) =>
    bound.has(params.merchantCode) ? success({ msg: "已开始同步商品" }) : failed(NOT_BOUND),

  "platform zq/shop/unBind": ({ params }) =>
    bound.delete(params.merchantCode) ? success({ msg: "解绑成功" }) : failed(NOT_BOUND),
} satisfies Answers;
