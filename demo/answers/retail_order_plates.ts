/*
 * Manages the payment plates of a store: listing, binding and unbinding them. The routes share the
 * records in PLATES, and binding or unbinding changes those records in place, so the next list
 * shows it. A plate belongs to one merchant at a time.
 */
import { formatDate } from "#/utils/date_util";
import { type Answers, failed, success } from "../answer";
import { PLATES, plateAddress } from "../data/plates";

const no = (subMsg: string) => ({ ...failed("业务处理失败"), subCode: "PAY_CODE_ERROR", subMsg });
const plateOf = (payCode: string) => PLATES.find(({ cacheKey }) => cacheKey === payCode);

export default {
  "open getPayQrcode": ({ account }) => success({ url: `https://pay.example.com/m/${account.merchant.merchantId}` }),

  "open payCode/list": ({ account, params }) => {
    const { merchantCode, merchantName } = account.merchant;
    const size = Number(params.pageSize);
    // Page 3 at a size of 10 starts at index 20.
    const from = (params.currentPage - 1) * size;
    // filter makes a new array, so sorting it leaves the order of PLATES alone. The plates changed
    // last come first.
    const payCodeList = PLATES.filter(({ merchant }) => merchant?.merchantCode === merchantCode)
      .sort((a, b) => b.modifyTime.localeCompare(a.modifyTime))
      .slice(from, from + size)
      .map(({ cacheKey, operator, modifyTime }) => ({
        id: Number(cacheKey),
        superMerchantCode: account.appId,
        merchantCode,
        type: 1,
        status: 1,
        cacheKey,
        cacheUrl: plateAddress(cacheKey),
        createTime: "2025-03-01 09:00:00",
        modifyTime,
        operatorId: operator ? String(operator.operatorId) : null,
        merchantName,
        operatorName: operator?.operatorName ?? null,
      }));
    // An empty page is answered without the `payCodeList` field, not with an empty list.
    return success(payCodeList.length > 0 ? { payCodeList } : {});
  },

  "open bindPayCode": ({ account: { merchant }, params }) => {
    const plate = plateOf(params.payCode);
    if (!plate) return no("码牌不存在");
    // A bound plate is never taken over; it must be unbound first. The message tells whether this
    // store or another holds it.
    if (plate.merchant) {
      return no(plate.merchant.merchantCode === merchant.merchantCode ? "该码牌已绑定本店" : "该码牌已被其他门店绑定");
    }
    // The new time also moves the plate to the top of the list.
    Object.assign(plate, { merchant, modifyTime: formatDate(new Date()) });
    return success({ msg: "绑定成功" });
  },

  "open unBindPayCode": ({ account, params }) => {
    const plate = plateOf(params.payCode);
    // An unknown plate, an unbound one and one of another store all fail this single comparison.
    if (plate?.merchant?.merchantCode !== account.merchant.merchantCode) return no("本店没有绑定该码牌");
    // The operator goes with the merchant, so the next store does not inherit it.
    Object.assign(plate, { merchant: null, operator: undefined });
    return success({ msg: "解绑成功" });
  },
} satisfies Answers;
