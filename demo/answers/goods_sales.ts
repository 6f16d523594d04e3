/*
 * Answers two sales statistics, one of goods page by page and one of set meals, for the stores
 * that the account may ask about. storesOf picks the stores, salesOf gives the sales for the
 * period, and the small helpers above the answers sum and sort them. Amounts stay numbers while
 * they are added and compared, and pass through yuan only on their way into the reply.
 */
import { type Answers, ok, refused } from "../answer";
import { storesOf } from "../data/accounts";
import { type Sold, salesOf } from "../data/goods_sales";
import { yuan } from "../data/trade";

const UNKNOWN = "门店不存在";

const sum = (of: Sold[], value: (one: Sold) => number) => of.reduce((total, one) => total + value(one), 0);
const countOf = (one: Sold) => one.singleCnt + one.packageCnt;
const amountOf = (one: Sold) => one.singleAmt + one.packageAmt;
/**
 * Sorts downwards: values 3 and 8 give 8 - 3 = 5, which puts the 8 first.
 */
const by = (value: (one: Sold) => number) => (a: Sold, b: Sold) => value(b) - value(a);

export default {
  "catering goods/statistics/goods/sales": ({ account, params }) => {
    const stores = storesOf(account, params.merchant_code);
    if (!stores) return refused(UNKNOWN);
    const { goods } = salesOf(stores, params.start_time, params.end_time);
    // Type 1 asks for goods sold singly. Setting the package share to zero in copies lets countOf,
    // amountOf and the totals work unchanged: 5 single and 3 in packages count as 5.
    const wanted =
      params.stat_meal_type === 1
        ? goods.filter((one) => one.singleCnt > 0).map((one) => ({ ...one, packageCnt: 0, packageAmt: 0 }))
        : goods;
    wanted.sort(by(params.sort_column === 1 ? amountOf : countOf));
    // Pages count from 1, so page 2 with limit 10 starts at index 10. The sums and total_page
    // cover the whole list, not this page.
    const first = (params.page - 1) * params.limit;
    return ok({
      single_goods_cnt: sum(wanted, (one) => one.singleCnt),
      package_goods_cnt: sum(wanted, (one) => one.packageCnt),
      single_goods_amt: yuan(sum(wanted, (one) => one.singleAmt)),
      pack_goods_amt: yuan(sum(wanted, (one) => one.packageAmt)),
      goods_subtotal: sum(wanted, countOf),
      goods_statistics_sales: {
        page: params.page,
        limit: params.limit,
        total_page: Math.ceil(wanted.length / params.limit),
        total_count: wanted.length,
        list: wanted.slice(first, first + params.limit).map((one) => ({
          goods_id: one.goods_id,
          goods_name: one.goods_name,
          goods_cnt: countOf(one),
          goods_amt: yuan(amountOf(one)),
          single_goods_cnt: one.singleCnt,
          package_goods_cnt: one.packageCnt,
          single_goods_amt: yuan(one.singleAmt),
          pack_goods_amt: yuan(one.packageAmt),
          goods_item_subtotal: countOf(one),
        })),
      },
    });
  },

  "catering goods/data/sales": ({ account, params }) => {
    const stores = storesOf(account, params.merchant_code);
    if (!stores) return refused(UNKNOWN);
    const { meals } = salesOf(stores, params.start_time, params.end_time);
    meals.sort(by(params.data_sort === 3 ? amountOf : countOf));
    return ok({
      sales_list: meals.map((one) => ({
        goods_name: one.goods_name,
        sales_cnt: one.singleCnt,
        sales_amt: yuan(one.singleAmt),
      })),
      sales_total: { sales_cnt: sum(meals, countOf), sales_amt: yuan(sum(meals, amountOf)) },
    });
  },
} satisfies Answers;
