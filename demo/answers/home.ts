import { daysBefore } from "#/utils/date_util";
import { type Answers, failed, success } from "../answer";
import { storesOf } from "../data/accounts";
import { salesIn, totalsOf } from "../data/trade";

const UNKNOWN = "门店不存在";

export default {
  "open merchant/list": ({ account }) => success({ merchantList: account.stores }),

  /** What was taken since yesterday is still to be settled; the rest of the week can be withdrawn. */
  "open settle/account": ({ account, params }) => {
    const stores = storesOf(account, params.merchantCode);
    if (!stores) return failed(UNKNOWN);
    const settled = (from: number, to: number) => totalsOf(salesIn(stores, daysBefore(from), daysBefore(to))).settleAmt;
    const balances = [settled(1, 0), settled(7, 2)];
    return success({
      list: balances.map((availableBalance, accountType) => ({
        accountType,
        accountStatus: 1,
        availableBalance,
        freezenBalance: 0,
        totalBalance: availableBalance,
        createTime: "2024-03-01 10:00:00",
      })),
    });
  },
} satisfies Answers;
