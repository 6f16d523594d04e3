import { formatDate } from "../../src/utils/date_util";
import { STORES, type Store } from "./accounts";
import { dice } from "./dice";
import { employeesOf } from "./employees";
import { menuOf } from "./menu";
import { newOrderNo, type Order, type OrderLine, type OrderTable, refund, settle } from "./orders";

/** What is sold, as [id, name, price in cents, unit]. */
type Sold = readonly [id: number, name: string, price: number, unit: string];
/** The classics of the menu, dishes 1 to 12. */
const DISHES = Array.from({ length: 12 }, (_, i): Sold => {
  const { goods_id, goods_name, goods_price, goods_show } = menuOf(STORES.zhongshan.merchantCode).find(i + 1)!;
  return [goods_id, goods_name, Math.round(goods_price.goods_price * 100), goods_show.goods_unit];
});
const GOODS: Sold[] = [
  [101, "矿泉水 550ml", 200, "瓶"],
  [102, "可口可乐 330ml", 350, "罐"],
  [103, "红烧牛肉面", 550, "桶"],
  [104, "肉松面包", 680, "个"],
  [105, "抽纸 三包装", 1290, "提"],
  [106, "茶叶蛋", 200, "个"],
  [107, "鲜牛奶 950ml", 1680, "盒"],
  [108, "口香糖", 890, "瓶"],
];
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
const OPEN: [Road, status: number][] = [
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

const BUSY: Record<string, number> = { S001: 96, S002: 74, S003: 118, S101: 160 };
/** How many orders a store takes in a day; weekends are busier. */
export function countOf(merchantCode: string, day: Date, roll: () => number) {
  const weekend = [0, 6].includes(day.getDay()) ? 1.35 : 1;
  return Math.round((BUSY[merchantCode] ?? 60) * weekend * (0.8 + 0.4 * roll()));
}

const OPENS = 10;
const HOURS = 12;

/** Everything that a store sold in a day, the newest first. Of today, what it sold until now, with the last orders still open. */
export function makeDay(store: Store, day: Date, now: Date): Order[] {
  const roll = dice(`${store.merchantCode}${formatDate(day, "yyyy-MM-dd")}`);
  const isToday = formatDate(day, "yyyy-MM-dd") === formatDate(now, "yyyy-MM-dd");
  let count = countOf(store.merchantCode, day, roll);
  let from = day.getTime() + OPENS * 3_600_000;
  let span = HOURS * 3_600_000;
  if (isToday) {
    // Whoever looks before noon sees an early start, not an empty day.
    if (now.getHours() < OPENS + 2) from = day.getTime();
    const passed = Math.min(span, now.getTime() - from);
    count = Math.max(30, Math.round((count * passed) / span));
    span = passed;
  }
  const isShop = store === STORES.shop;
  const firstOpen = isToday && !isShop ? count - OPEN.length : count;
  const orders: Order[] = [];
  for (let i = 0; i < count; i++) {
    const at = new Date(from + ((i + roll()) * span) / count);
    const [road, status] = OPEN[i - firstOpen] ?? [isShop ? "till" : pick(USUAL, roll), 2];
    orders.push(makeOrder(store, at, i, road, status, roll));
  }
  return orders.reverse();
}

const pick = <T>(from: readonly T[], roll: () => number) => from[Math.floor(roll() * from.length)]!;

function makeOrder(store: Store, at: Date, i: number, road: Road, status: number, roll: () => number): Order {
  const sold = new Map<Sold, number>();
  for (let left = 1 + Math.floor(roll() * 3.5); left > 0; left--) {
    const one = pick(road === "till" ? GOODS : DISHES, roll);
    sold.set(one, (sold.get(one) ?? 0) + 1 + Math.floor(roll() * 1.4));
  }
  const cashier = pick(employeesOf(store.merchantCode), roll);
  const lines = [...sold].map(([one, count], at) => lineOf(one, count, at + 1));
  const order: Order = {
    merchant_code: store.merchantCode,
    merchant_name: store.merchantName,
    order_no: newOrderNo(at),
    ...ROADS[road],
    order_source: 0,
    business_type: 1,
    order_sys: 1,
    order_status: 0,
    order_refund_status: 0,
    order_amt: lines.reduce((sum, line) => sum + Math.round(line.goods_total_amt * 100), 0) / 100,
    goods_cnt: lines.reduce((sum, line) => sum + line.goods_cnt, 0),
    pay_amt: 0,
    pay_type: null,
    pay_status: 0,
    pay_time: null,
    order_discount: { discount_amt: 0, un_discount_amt: 0 },
    order_merchant: { receipt_amt: 0, refund_amt: 0, merchant_remark: null },
    order_user: { user_name: "", user_tel: "" },
    order_employee: {
      employee_id: cashier.employee_id,
      employee_name: cashier.employee_name,
      order_employee_id: cashier.employee_id,
      order_employee_name: cashier.employee_name,
      create_time: formatDate(at),
    },
    merchant_info: { address: store.address },
    order_goods: lines,
    ...(road === "table" || road === "packed" ? { order_table: tableOf(i, road) } : {}),
    ...(ROADS[road].order_type === 1 ? guestOf(road, i, at) : {}),
  };
  const payType = pick([0, 0, 0, 1, 1, 2, 4], roll);
  if (road === "table" && roll() < 0.2) {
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
  order.order_status = status;
  if (status === 2 && roll() < 0.02) {
    refund(
      order,
      lines.map(({ order_goods_id, goods_cnt }) => ({ order_goods_id, goods_cnt })),
      order.pay_amt,
    );
  }
  return order;
}

function lineOf([id, name, cents, unit]: Sold, count: number, at: number): OrderLine {
  const price = cents / 100;
  const amount = (cents * count) / 100;
  return {
    order_goods_id: at,
    goods_id: id,
    sku_id: null,
    goods_name: name,
    sku_name: "",
    goods_img: "",
    goods_cnt: count,
    goods_original_price: price,
    goods_price: price,
    goods_pack_amt: 0,
    goods_total_amt: amount,
    goods_receipt_amt: amount,
    goods_spec_type: 0,
    goods_unit: unit,
    goods_spec: [],
    goods_attr: [],
    goods_plus: [],
    goods_meal: [],
    goods_pack_status: 0,
    goods_remark: "",
    refund_cnt: 0,
    refund_amt: 0,
    goods_cate: { goods_cate_id: 1, goods_cate_name: "热菜" },
  };
}

function tableOf(i: number, road: Road): OrderTable {
  const id = (i % 12) + 1;
  const packed = road === "packed";
  return {
    table_method: packed ? 1 : 0,
    ...(packed
      ? { table_code: String(100 + i) }
      : { table: { table_region_id: 1, table_region_name: "大厅", table_id: id, table_name: `A${id}` } }),
    table_cnt: packed ? 1 : 2 + (i % 4),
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
      ...(!own && { carrier_name: "郑师傅", carrier_tel: "13900008888" }),
    },
  };
}
