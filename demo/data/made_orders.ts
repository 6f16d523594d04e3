import { daysBefore, formatDate } from "#/utils/date_util";
import { sumOf } from "#/utils/money";
import { STORES, type Store } from "./accounts";
import { dice } from "./dice";
import { employeesOf } from "./employees";
import { type Category, catalogueOf, goodsOf } from "./goods";
import { type Dish, firstMenuOf, menuOf } from "./menu";
import {
  blankOrder,
  newOrderNo,
  noteRefund,
  type Order,
  type OrderLine,
  type OrderTable,
  settle,
} from "./order_record";
import { makeSamples } from "./retail_order_samples";
import { STORE_CONFIGS } from "./store_config";
import { placeOf, seat, tablesIn } from "./tables";

const GUESTS = ["王女士", "陈先生", "林女士", "黄先生", "张女士", "吴先生", "蔡女士", "许先生"];
const STREETS = ["思明南路", "湖滨北路", "莲前西路", "禾祥西路", "厦禾路", "文园路"];

/** The roads by which orders come in: how the backend marks each. */
const ROADS = {
  table: { order_type: 0, order_type_biz: 1, order_channel: 0 },
  packed: { order_type: 0, order_type_biz: 1, order_channel: 0 },
  till: { order_type: 0, order_type_biz: 1, order_channel: 0 },
  delivered: { order_type: 1, order_type_biz: 0, order_channel: 1 },
  collected: { order_type: 1, order_type_biz: 2, order_channel: 1 },
  meituan: { order_type: 1, order_type_biz: 1, order_channel: 2 },
  eleme: { order_type: 1, order_type_biz: 1, order_channel: 3 },
};
type Road = keyof typeof ROADS;
const USUAL: Road[] = ["table", "table", "table", "table", "table", "table", "packed", "meituan", "eleme", "delivered"];
/** How the last orders of a restaurant came in and stand now, the newest last. */
const OPEN: [Road, status: number, table?: number][] = [
  ["table", 0, 1],
  ["table", 0, 4],
  ["table", 0, 13],
  ["eleme", 6],
  ["delivered", 7],
  ["packed", 6],
  ["collected", 6],
  ["delivered", 6],
  ["meituan", 5],
  ["delivered", 5],
  ["packed", 5],
  ["eleme", 4],
  ["delivered", 4],
  ["meituan", 4],
];

/** Till, app, guests' phones and terminals. */
const SOURCES = [0, 0, 0, 1, 3, 4];
const BUSY: Record<string, number> = { S001: 96, S002: 74, S003: 118, S101: 160 };
/** How many orders a store takes in a day; weekends are busier. */
function countOf(merchantCode: string, day: Date, roll: () => number) {
  const weekend = [0, 6].includes(day.getDay()) ? 1.35 : 1;
  return Math.round((BUSY[merchantCode] ?? 60) * weekend * (0.8 + 0.4 * roll()));
}

/** So many days ago every store was shut. On the second of these days, the refunds of the day before were paid out. */
const HOLIDAY = 9;
export const REFUNDS_ONLY = 10;
/** So many days ago the campus store alone was shut. */
const CAMPUS_SHUT = 5;

export function isClosed(merchantCode: string, day: Date, now: Date) {
  const shut = [HOLIDAY, REFUNDS_ONLY, ...(merchantCode === STORES.campus.merchantCode ? [CAMPUS_SHUT] : [])];
  return shut.some((ago) => daysBefore(ago, now).toDateString() === day.toDateString());
}

/** Pay types that few guests use: bank card, QuickPass, BestPay and two of the restaurants' own. A shop takes the first two. */
const RARE = [3, 5, 6, 8, 9];

/** Every store is open day and night. How busy each hour is, from midnight on: a restaurant lives by lunch and dinner. */
const TRADE = {
  restaurant: [3, 2, 1, 0.5, 0.5, 0.5, 1, 2, 2, 1, 3, 10, 14, 8, 3, 2, 3, 9, 14, 12, 7, 5, 4, 4],
  shop: [2, 1, 0.5, 0.5, 0.5, 1, 3, 7, 8, 5, 4, 6, 8, 6, 4, 4, 5, 7, 9, 8, 7, 6, 5, 3],
};
const HOUR = 3_600_000;
/** The orders that are still open came in within this time. */
const OPEN_FOR = HOUR * 0.75;
/** Just after midnight, too, there is something to list and to refund. */
const FEWEST_FINISHED = 10;

/** How much of the trade is done when so many milliseconds of the day have passed. */
const tradeUntil = (trade: number[], passed: number) =>
  trade.reduce((sum, busy, hour) => sum + busy * Math.max(0, Math.min(1, passed / HOUR - hour)), 0);

/** The time of day, in milliseconds, by which so much of the trade is done. */
function timeWhen(trade: number[], done: number) {
  let hour = 0;
  for (; hour < 23 && done >= trade[hour]!; hour++) done -= trade[hour]!;
  return (hour + done / trade[hour]!) * HOUR;
}

/** Everything that a store sold in a day, the newest first. Of today, what it sold until now, with the last orders still open. */
export function makeDay(store: Store, day: Date, now: Date): Order[] {
  if (isClosed(store.merchantCode, day, now)) return [];
  const roll = dice(`${store.merchantCode}${formatDate(day, "yyyy-MM-dd")}`);
  const isToday = formatDate(day, "yyyy-MM-dd") === formatDate(now, "yyyy-MM-dd");
  const isShop = store === STORES.shop;
  const trade = isShop ? TRADE.shop : TRADE.restaurant;
  const passed = (isToday ? now : daysBefore(-1, day)).getTime() - day.getTime();
  const open = isToday && !isShop ? OPEN.length : 0;
  const openSpan = open && Math.min(OPEN_FOR, passed / 2);
  const done = tradeUntil(trade, passed - openSpan);
  const firstOpen = Math.max(
    FEWEST_FINISHED,
    Math.round((countOf(store.merchantCode, day, roll) * done) / tradeUntil(trade, 24 * HOUR)),
  );
  const timeAt = (place: number) =>
    place < firstOpen
      ? timeWhen(trade, (done * place) / firstOpen)
      : passed - openSpan * (1 - (place - firstOpen) / open);
  const orders: Order[] = [];
  for (let i = 0; i < firstOpen + open; i++) {
    const at = new Date(day.getTime() + timeAt(i + roll()));
    const [road, status, table] = OPEN[i - firstOpen] ?? [isShop ? "till" : pick(USUAL, roll), 2];
    const meal = i === firstOpen - 1 ? weighedMeal(store, at) : null;
    const order = makeOrder(store, at, table ?? i, meal ? "table" : road, status, roll, meal);
    if (i % 11 === 4 && i < firstOpen - 8) order.pay_type = RARE[i % (isShop ? 2 : RARE.length)]!;
    orders.push(order);
    const taken = table !== undefined && tablesIn(store.merchantCode)[table];
    if (taken && taken.business_status === 0) seat(taken, order.order_no, at);
  }
  orders.reverse();
  if (isShop) makeSamples(orders);
  return orders;
}

const pick = <T>(from: readonly T[], roll: () => number) => from[Math.floor(roll() * from.length)]!;

/** The last finished order of a restaurant's day: 0.8 斤 of fish and a bowl of rice, paid in full. */
function weighedMeal(store: Store, at: Date): Map<Dish, number> | null {
  const dishes = dishesAt(store, at);
  const [fish, rice] = ["石斑鱼", "米饭"].map((name) => dishes.find(({ goods_name }) => goods_name === name));
  return fish && rice
    ? new Map([
        [fish, 0.8],
        [rice, 1],
      ])
    : null;
}

/** Without a `meal`, the dishes, a discount and a refund are left to the dice. */
function makeOrder(
  store: Store,
  at: Date,
  i: number,
  road: Road,
  status: number,
  roll: () => number,
  meal: Map<Dish, number> | null = null,
): Order {
  const menu = dishesAt(store, at).filter(({ goods_spec_type }) => goods_spec_type < 3);
  const sold = meal ?? new Map<Dish, number>();
  for (let left = meal ? 0 : 1 + Math.floor(roll() * 3.5); left > 0; left--) {
    const dish = pick(menu, roll);
    sold.set(dish, (sold.get(dish) ?? 0) + 1 + Math.floor(roll() * 1.4));
  }
  const cashier = pick(employeesOf(store.merchantCode), roll);
  const lines = [...sold].map(([dish, count], i) => lineOf(dish, count, i + 1, roll));
  if (store === STORES.shop) takeFromShelves(store, lines, at, roll);
  const order_amt = lines.reduce((sum, line) => sum + Math.round(line.goods_total_amt * 100), 0) / 100;
  const order: Order = {
    ...blankOrder(store, cashier, newOrderNo(at), order_amt, formatDate(at)),
    ...ROADS[road],
    order_source: pick(SOURCES, roll),
    goods_cnt: sumOf(lines, (line) => line.goods_cnt),
    order_goods: lines,
    ...(road === "table" || road === "packed" ? { order_table: tableOf(store, i, road) } : {}),
    ...(ROADS[road].order_type === 1 ? guestOf(road, i, at) : {}),
  };
  if (status === 0 && STORE_CONFIGS.get(store.merchantCode)?.table_config.base.table_business_type === 0) return order;
  const payType = pick([0, 0, 0, 1, 1, 2, 4], roll);
  if (!meal && road === "table" && roll() < 0.2) {
    const discount = Math.round(order.order_amt * 10) / 100;
    const record = {
      discount_title: "整单9折",
      discount_amt: discount,
      total_amount: null,
      discount_type: 0,
      payType: null,
    };
    settle(order, payType, discount, JSON.stringify(record), at);
  } else {
    settle(order, payType, 0, undefined, at);
  }
  order.order_status = status || 2;
  if (!meal && status === 2 && roll() < 0.02) {
    noteRefund(
      order,
      lines.map(({ order_goods_id, goods_cnt }) => ({ order_goods_id, goods_cnt })),
      order.pay_amt,
    );
  }
  return order;
}

/** What a set meal brings to the table. */
export const partsOf = ({ goods_meal }: Dish): OrderLine["goods_meal"] =>
  goods_meal.map(({ meal_name, goods_list }, i) => ({ meal_group: i + 1, meal_name, meal_goods_list: goods_list }));

function lineOf(dish: Dish, goods_cnt: number, order_goods_id: number, roll: () => number): OrderLine {
  const sku = pick(dish.goods_sku, roll);
  const price = sku.sku_price.sku_price;
  const plus = dish.goods_plus.filter(() => roll() < 0.2);
  const each = [price, ...plus.map((one) => one.price)].reduce((cents, yuan) => cents + Math.round(yuan * 100), 0);
  const amount = Math.round(each * goods_cnt) / 100;
  const [category] = dish.goods_category;
  return {
    order_goods_id,
    goods_id: dish.goods_id,
    sku_id: sku.sku_id,
    goods_name: dish.goods_name,
    sku_name: sku.sku_name,
    goods_img: dish.goods_show.goods_img_list.at(-1) ?? "",
    goods_cnt,
    goods_original_price: price,
    goods_price: price,
    goods_pack_amt: 0,
    goods_total_amt: amount,
    goods_receipt_amt: amount,
    goods_spec_type: dish.goods_spec_type,
    goods_unit: dish.goods_show.goods_unit,
    goods_spec: sku.sku_name ? sku.sku_spec : [],
    goods_attr: dish.goods_attr.map(({ name, value_list }) => ({ name, value: pick(value_list, roll) })),
    goods_plus: plus.map(({ plus_id, name, price }) => ({
      plus_id,
      plus_name: name,
      plus_cnt: 1,
      plus_price: price,
      plus_amt: Math.round(price * goods_cnt * 100) / 100,
    })),
    goods_meal: partsOf(dish),
    goods_pack_status: 0,
    goods_remark: "",
    refund_cnt: 0,
    refund_amt: 0,
    goods_cate: { goods_cate_id: category?.category_id ?? 0, goods_cate_name: category?.category_name ?? "" },
  };
}

const idsIn = ({ categoryId, children }: Category): number[] => [categoryId, ...children.flatMap(idsIn)];

const STARTED = formatDate(new Date());

/** A day is made up when somebody looks at it. What was on the menu then may have been changed or deleted since the demo began. */
const dishesAt = ({ merchantCode }: Store, at: Date) =>
  (formatDate(at) > STARTED ? menuOf : firstMenuOf)(merchantCode).dishes;

/**
 * Most of what a shop sells is not from its hot counter: turns those lines into goods of its catalogue. Days are made up when somebody looks
 * at them, so goods that were entered since the demo began are left out of what was sold before.
 */
function takeFromShelves({ merchantCode }: Store, lines: OrderLine[], at: Date, roll: () => number) {
  const newest = [STARTED, formatDate(at)].sort()[1]!;
  const { categories, units } = catalogueOf("H101")!;
  lines.forEach((line, i) => {
    const category = pick(categories, roll);
    const ids = idsIn(category);
    const shelf = goodsOf(merchantCode).filter(
      (one) => one.goodsStatus === 0 && one.createTime <= newest && ids.includes(one.categoryId),
    );
    const goods = shelf.length > 0 && pick(shelf, roll);
    if (!goods || lines.some(({ goods_id }) => goods_id === goods.goodsId)) return;
    const count = goods.isWeighed ? Math.round(40 + 120 * roll()) / 100 : line.goods_cnt;
    const amount = Math.round(goods.goodsPrice * 100 * count) / 100;
    lines[i] = {
      ...line,
      goods_id: goods.goodsId,
      sku_id: null,
      goods_name: goods.goodsName,
      goods_img: "",
      goods_unit: goods.isWeighed ? "kg" : (units.find(({ unitId }) => unitId === goods.goodsUnitId)?.unitName ?? ""),
      goods_cnt: count,
      goods_original_price: goods.goodsPrice,
      goods_price: goods.goodsPrice,
      goods_total_amt: amount,
      goods_receipt_amt: amount,
      goods_attr: [],
      goods_cate: { goods_cate_id: category.categoryId, goods_cate_name: category.categoryName },
    };
  });
}

/** Where a meal is eaten; one that is packed, or collected in a store without tables, has a number that is called. */
function tableOf({ merchantCode }: Store, i: number, road: Road): OrderTable {
  const tables = tablesIn(merchantCode);
  const table = road === "table" && tables[i % tables.length];
  return {
    table_method: road === "packed" ? 1 : 0,
    ...(table ? { table: placeOf(table) } : { table_code: String(100 + i) }),
    table_cnt: table ? 2 + (i % 4) : 1,
    tableware_amt: 0,
    pack_amt: 0,
    table_fee: 0,
    table_remark: "",
  };
}

/** Who ordered from outside, and where it goes. */
function guestOf(road: Road, i: number, at: Date): Partial<Order> {
  const name = GUESTS[i % GUESTS.length]!;
  const tel = `1390000${1000 + i}`;
  const order_user = { user_name: name, user_tel: tel, user_remark: i % 3 === 0 ? "少放辣，谢谢" : "" };
  if (road === "collected") {
    return {
      order_user,
      order_fetch: { fetch_code: `Z${100 + i}`, fetch_shop_name: name, fetch_shop_phone: tel, pack_amt: 0 },
    };
  }
  const own = road === "delivered";
  return {
    order_user,
    order_delivery: {
      day_seq: String(i + 1),
      expect_time: formatDate(new Date(at.getTime() + 45 * 60_000)),
      receive_name: name,
      receive_tel: tel,
      receive_address: `厦门市思明区${STREETS[i % STREETS.length]}${20 + i}号`,
      delivery_type_detail: own ? "商家配送" : "平台配送",
      // The backend spells this key in two ways.
      ...(!own && { [road === "eleme" ? "carrier_Name" : "carrier_name"]: "郑师傅", carrier_tel: "13900008888" }),
    },
  };
}

let coming = 0;
/** An order that comes in at this moment. */
export const orderNow = (store: Store, road: Road, status: number) =>
  makeOrder(store, new Date(), ++coming, road, status, Math.random);
