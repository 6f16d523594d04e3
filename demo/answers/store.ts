import { type Answers, success } from "../answer";
import { ACCOUNTS, allStores } from "../data/accounts";
import { nameOf } from "../data/stock_papers";

/** The stores that work under one head office. */
const groupOf = (appId: string) =>
  allStores().filter((store) =>
    ACCOUNTS.some((account) => account.appId === appId && [account.merchant, ...account.stores].includes(store)),
  );

/** Those that exchange goods. A lone shop does so with its head office's warehouse. */
function tradersOf(appId: string) {
  const stores = groupOf(appId);
  return stores.length === 1
    ? [...stores, { ...stores[0]!, merchantCode: appId, merchantName: nameOf(appId) }]
    : stores;
}

export default {
  "open merchant/list": ({ account }) => success({ merchantList: account.stores }),

  "retail retail/merchantInfo/list": {
    signedWith: "none",
    answer: ({ params: { superMerchantCode } }) =>
      success({
        result: {
          merchantInfoList: tradersOf(superMerchantCode).map((store) => ({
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
} satisfies Answers;
