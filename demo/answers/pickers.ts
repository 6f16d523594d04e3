import { type Answers, ok, success } from "../answer";
import { ACCOUNTS, STORES } from "../data/accounts";
import { DISH_UNITS } from "../data/dish_units";

/** The stores that work under one head office. */
const groupOf = (appId: string) =>
  Object.values(STORES).filter((store) =>
    ACCOUNTS.some((account) => account.appId === appId && [account.merchant, ...account.stores].includes(store)),
  );

export default {
  "retail retail/merchantInfo/list": {
    signedWith: "none",
    answer: ({ params: { superMerchantCode } }) =>
      success({
        result: {
          merchantInfoList: groupOf(superMerchantCode).map((store) => ({
            superMerchantCode,
            merchantCode: store.merchantCode,
            merchantName: store.merchantName,
            status: 0,
            stockType: 0,
            merchantType: 0,
            contactName: store.contactName,
            contactMobile: store.telephone,
            address: store.address,
          })),
        },
      }),
  },

  "catering goods/unit/list": ({ params }) => ok(DISH_UNITS.filter(({ type }) => type === params.type)),
} satisfies Answers;
