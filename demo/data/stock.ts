import { goodsOf, type StoredGoods } from "./goods";
import { mallSalesOf } from "./mall_sales";
import { type Order, type OrderLine, timeOf } from "./order_record";
import { ordersOf } from "./orders";

// The ledger: every movement of a store's stock. The stock itself stands on the goods, and changes through `book` and `sellFromStock` only.

/** The kinds of document that move stock, as the ledger numbers them. */
export const SOURCE = {
  delivery: 0,
  adjustment: 1,
  purchaseReturn: 3,
  transfer: 6,
  stocktaking: 7,
  stockIn: 9,
  sale: 10,
  saleReturn: 11,
  fastStocktaking: 13,
};

export interface Movement {
  store: string;
  goodsBarcode: string;
  /** Below 0: stock went out. */
  change: number;
  source: number;
  createTime: string;
}

const MOVEMENTS: Movement[] = [];

export const roundStock = (count: number) => Number(count.toFixed(4));

/** "yyyy-MM-dd HH:mm:ss", local. */
export const timeText = (date = new Date()) => date.toLocaleString("sv-SE");

/** A time so many days ago. `share` (0 to 1) places it in the opening hours, or today in the part of the day that has passed. */
export function timeAgo(days: number, share: number) {
  const now = new Date();
  const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() - days).getTime();
  const HOUR = 3_600_000;
  const end = days ? day + 20 * HOUR : now.getTime();
  const start = Math.max(day, end - (days ? 12 : 4) * HOUR);
  return timeText(new Date(start + (end - start) * share));
}

/** Goods by their own barcode or that of one of their packs. */
export const goodsByBarcode = (store: string, barcode: string) =>
  goodsOf(store).find((goods) => [goods, ...goods.packages].some(({ goodsBarcode }) => goodsBarcode === barcode));

/** Enters a movement that today's stock already includes. */
export const addHistory = (movement: Movement) => void MOVEMENTS.push(movement);

export function book(store: string, goods: StoredGoods, change: number, source: number) {
  if (change === 0) return;
  goods.stock = roundStock(goods.stock + change);
  addHistory({ store, goodsBarcode: goods.goodsBarcode, change, source, createTime: timeText() });
}

const goodsNamed = (store: string, name: string) => goodsOf(store).find(({ goodsName }) => goodsName === name);

/** Takes the goods of a new order out of the stock. Its lines are their own entries in the ledger. */
export function sellFromStock({ merchant_code, order_goods }: Order) {
  for (const { goods_name, goods_cnt, refund_cnt } of order_goods) {
    const goods = goodsNamed(merchant_code, goods_name);
    if (goods) goods.stock = roundStock(goods.stock + refund_cnt - goods_cnt);
  }
}

/** How much of a line came back through `returnToStock`, as a movement of its own. */
const returned = new WeakMap<OrderLine, number>();

export function returnToStock(store: string, line: OrderLine, count: number) {
  const goods = goodsNamed(store, line.goods_name);
  if (!goods) return;
  returned.set(line, (returned.get(line) ?? 0) + count);
  book(store, goods, count, SOURCE.saleReturn);
}

/** The lines of the store's paid orders that sold these goods, less what was taken back before the demo began. */
function salesOf(store: string, { goodsBarcode, goodsName }: StoredGoods): Movement[] {
  const sales: Movement[] = [];
  for (const order of [...ordersOf([store]), ...mallSalesOf([store])]) {
    for (const line of order.order_goods) {
      const change = roundStock(line.refund_cnt - (returned.get(line) ?? 0) - line.goods_cnt);
      if (line.goods_name !== goodsName || order.pay_status !== 1 || change >= 0) continue;
      sales.push({ store, goodsBarcode, change, source: SOURCE.sale, createTime: timeOf(order) });
    }
  }
  return sales;
}

/** Newest first, each with the stock that it left. */
export function movementsOf(store: string, goods: StoredGoods) {
  const booked = MOVEMENTS.filter((one) => one.store === store && one.goodsBarcode === goods.goodsBarcode);
  let stock = goods.stock;
  return [...booked.reverse(), ...salesOf(store, goods)]
    .sort((a, b) => b.createTime.localeCompare(a.createTime))
    .map((movement) => {
      const lastStock = stock;
      stock = roundStock(stock - movement.change);
      return { ...movement, lastStock };
    });
}
