import { formatDate } from "#/utils/date_util";
import { timeOf } from "./order_record";
import { dayOf, salesIn } from "./trade";

/** One article's sales in cents: by itself, and as a part of set meals. */
export interface Sold {
  goods_id: number;
  goods_name: string;
  singleCnt: number;
  singleAmt: number;
  packageCnt: number;
  packageAmt: number;
}

const SET_MEAL = 2;

/** What the orders of a period brought: each article, and each set meal as a whole. Refunded portions were not sold. */
export function salesOf(merchantCodes: string[], from: string, to: string) {
  const goods = new Map<string, Sold>();
  const meals = new Map<string, Sold>();
  const entry = (of: Map<string, Sold>, goods_id: number, goods_name: string) => {
    const none = { goods_id, goods_name, singleCnt: 0, singleAmt: 0, packageCnt: 0, packageAmt: 0 };
    const one = of.get(goods_name) ?? none;
    of.set(goods_name, one);
    return one;
  };
  for (const { day, order, orders } of salesIn(merchantCodes, dayOf(from), dayOf(to))) {
    // The orders of a day long ago are made up with another date.
    const time = formatDate(day, "yyyy-MM-dd") + timeOf(order).slice(10);
    if (!orders || time < from || time > to) continue;
    for (const line of order.order_goods) {
      const count = line.goods_cnt - line.refund_cnt;
      const amount = Math.round(((line.goods_total_amt * 100) / line.goods_cnt) * count);
      const isMeal = line.goods_spec_type === SET_MEAL;
      const whole = entry(isMeal ? meals : goods, line.goods_id, line.goods_name);
      // The statistics count in whole numbers, so a weight is rounded up.
      whole.singleCnt += Math.ceil(count);
      whole.singleAmt += amount;
      if (!isMeal) continue;
      const parts = line.goods_meal.flatMap((meal) => meal.meal_goods_list);
      parts.forEach((part, i) => {
        const sold = entry(goods, part.goods_id, part.goods_name);
        const share = Math.floor(amount / parts.length);
        sold.packageCnt += part.goods_cnt * count;
        sold.packageAmt += i === 0 ? amount - share * (parts.length - 1) : share;
      });
    }
  }
  const sold = (of: Map<string, Sold>) => [...of.values()].filter((one) => one.singleCnt + one.packageCnt > 0);
  return { goods: sold(goods), meals: sold(meals) };
}
