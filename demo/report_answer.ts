import { failed, type Question, refused } from "./answer";
import { storesOf } from "./data/accounts";
import { dayOf, type Sale, salesIn } from "./data/trade";

/** What a report is asked for, and the sales that it is made of. */
export interface Period extends Question {
  stores: string[];
  from: Date;
  to: Date;
  sales: Sale[];
}

const reportBy =
  (no: (msg: string) => unknown, storeKey: string, [fromKey, toKey]: [string, string]) =>
  (answer: (period: Period) => unknown) =>
  ({ account, params }: Question) => {
    const stores = storesOf(account, params[storeKey]);
    if (!stores) return no("门店不存在");
    const [from, to] = [dayOf(params[fromKey]), dayOf(params[toKey])];
    if (Number.isNaN(from.getTime() + to.getTime())) return no("时间格式错误");
    if (from > to) return no("开始时间不能大于结束时间");
    return answer({ account, params, stores, from, to, sales: salesIn(stores, from, to) });
  };

// Each backend has its own keys for the store and the period, and its own way to refuse them.
export const cateringReport = reportBy(refused, "merchant_code", ["start_time", "end_time"]);
export const openReport = reportBy(failed, "merchantCode", ["beginDate", "endDate"]);
export const retailReport = reportBy(failed, "merchantCode", ["startTime", "endTime"]);

/** The items with the same key together, in the order in which the keys first come. */
export function groupsOf<T, K>(items: readonly T[], keyOf: (item: T) => K): [K, T[]][] {
  const groups = new Map<K, T[]>();
  for (const item of items) {
    const key = keyOf(item);
    if (!groups.get(key)?.push(item)) groups.set(key, [item]);
  }
  return [...groups];
}
