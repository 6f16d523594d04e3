import { daysBefore } from "#/utils/date_util";
import { type Answers, failed, ok, refused, success } from "../answer";
import { type Account, storesOf } from "../data/accounts";
import { dayOf, statisticsOf, tradeOf, yuan } from "../data/trade";

const UNKNOWN = "门店不存在";

function periodOf(account: Account, params: Record<string, string>) {
  const stores = storesOf(account, params.merchant_code);
  if (!stores || !params.start_time || !params.end_time) return null;
  return tradeOf(stores, dayOf(params.start_time), dayOf(params.end_time));
}

export default {
  "open merchant/list": ({ account }) => success({ merchantList: account.stores }),

  "catering data/business/total": ({ account, params }) => {
    const trade = periodOf(account, params);
    if (!trade) return refused(UNKNOWN);
    const received = trade.orderAmt - trade.discountAmt - trade.refundAmt;
    return ok({
      order: {
        receipt_amt: yuan(received),
        receipt_cnt: trade.orders,
        order_amt: yuan(trade.orderAmt),
        order_cnt: trade.orders,
        refund_amt: yuan(trade.refundAmt),
        discount_amt: yuan(trade.discountAmt),
      },
    });
  },

  "catering data/business/recharge": ({ account, params }) => {
    const trade = periodOf(account, params);
    if (!trade) return refused(UNKNOWN);
    return ok({ order: { recharge_amt: yuan(trade.rechargeAmt), give_amt: yuan(trade.giveAmt) }, pay: [] });
  },

  "open statistics/trade": ({ account, params }) => {
    const stores = storesOf(account, params.merchantCode);
    if (!stores) return failed(UNKNOWN);
    const trade = tradeOf(stores, dayOf(params.beginDate), dayOf(params.endDate));
    return success({
      statistics: statisticsOf(trade),
      mallStatistics: { totalCount: trade.orders * 2, packgeCount: 0, categoryList: [] },
    });
  },

  /** What was taken since yesterday is still to be settled; the rest of the week can be withdrawn. */
  "open settle/account": ({ account, params }) => {
    const stores = storesOf(account, params.merchantCode);
    if (!stores) return failed(UNKNOWN);
    const settled = (from: number, to: number) =>
      statisticsOf(tradeOf(stores, daysBefore(from), daysBefore(to))).totalSettleAmt ?? 0;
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
