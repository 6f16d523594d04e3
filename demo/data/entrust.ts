import { daysBefore, formatDate } from "#/utils/date_util";
import { STORES, type Store } from "./accounts";
import { dice } from "./dice";
import { goodsOf } from "./goods";
import { orderNow } from "./made_orders";
import { newOrderNo, type Order, type OrderLine, settle, timeOf } from "./order_record";
import { addOrder, ordersOfDay } from "./orders";
import { sellFromStock } from "./stock";

// What happened in stores while they ran unattended. Every paid order here is one of the ledger in orders.ts, so the figures agree
// with the reports, and an order can be refunded like any other. Times are "yyyy-MM-dd HH:mm:ss".

export interface Period {
  id: number;
  merchantCode: string;
  startTime: string;
  /** null while it runs. */
  endTime: string | null;
  /** A time slot has started it. */
  byClock?: boolean;
  visits: Visit[];
}

export interface Visit {
  id: number;
  merchantCode: string;
  inTime: string;
  outTime: string | null;
  customer: Customer;
  employeeName: string;
  /** 0 to be checked, 2 checked. */
  isCheck: number;
  /** `status`: 0 unpaid, 1 paid, 2 expired, 3 cancelled. Only paid orders are in the ledger. */
  purchases: { order: Order; status: number }[];
  receipts: Receipt[];
}

export interface Receipt {
  id: number;
  /** 1: the customer owes the amount. 2: it is to be refunded. */
  type: number;
  amount: number;
  receiptStatus: number;
  reason: string;
  makerTime: string;
  visit: Visit;
  order: Order;
  line: OrderLine;
  operations: { customerName: string; customerTypeName: string; operateType: number; createTime: string }[];
}

export const PAID = 1;
export const MAKE_UP = 1;
const REFUND = 2;
export const RECEIPT = { toReview: 1, toMakeUp: 2, madeUp: 3, refunded: 4, cancelled: 5, rejected: 6, reviewed: 7 };

const CUSTOMERS = ["海边的风", "阿哲", "Luna", "一只橘猫", "老周", "晚睡冠军", "小满", "鹭岛阿姨", "山与海"].map(
  (nickName, i) => ({
    memberId: 9001 + i,
    nickName,
    memberName: ["王若溪", "陈哲", "卢娜", "林一鸣", "周国强", "黄子涵", "蔡小满", "许美玲", "吴山"][i]!,
    mobile: `1${[38, 59, 86][i % 3]}5920${3100 + i * 37}`,
    consumTimes: [6, 1, 3, 1, 14, 2, 1, 9, 1][i]!,
  }),
);
type Customer = (typeof CUSTOMERS)[number];
const STAFF = ["小禾", "阿青", "小林"];

let lastId = 5000;
export const newId = () => ++lastId;

const now = () => formatDate(new Date());

/** The minutes before or after an order, within its day and not in the future. */
function near(order: Order, minutes: number) {
  const day = timeOf(order).slice(0, 10);
  const time = formatDate(new Date(new Date(timeOf(order).replace(" ", "T")).getTime() + minutes * 60_000));
  return [`${day} 00:00:00`, time, [`${day} 23:59:59`, now()].sort()[0]!].sort()[1]!;
}

function addReceipt(visit: Visit, type: number, receiptStatus: number, reason: string, amount?: number) {
  const { order } = visit.purchases[0]!;
  const line = order.order_goods[0]!;
  const makerTime = visit.outTime ?? visit.inTime;
  const steps = [...new Set([RECEIPT.toReview, receiptStatus])];
  const operations = steps.map((operateType) => ({
    customerName: visit.employeeName,
    customerTypeName: "云值守客服",
    operateType,
    createTime: makerTime,
  }));
  const receipt = { id: newId(), type, receiptStatus, reason, makerTime, visit, order, line, operations };
  visit.receipts.push({ ...receipt, amount: amount ?? Math.min(line.goods_price, order.pay_amt) });
}

/** By a visit's place in its period. */
const RECEIPTS: Record<number, [type: number, status: number, reason: string]> = {
  0: [MAKE_UP, RECEIPT.madeUp, "顾客漏扫一件商品"],
  1: [REFUND, RECEIPT.rejected, "顾客称商品过期，回看录像未见异常"],
  2: [MAKE_UP, RECEIPT.cancelled, "疑似漏扫，核对后商品已放回"],
  3: [MAKE_UP, RECEIPT.reviewed, "顾客扫错商品"],
  4: [MAKE_UP, RECEIPT.toMakeUp, "顾客未结账带走一件商品"],
  5: [MAKE_UP, RECEIPT.toReview, "拿了两件，只付了一件"],
  6: [REFUND, RECEIPT.toReview, "同一件商品重复扫码"],
};

/** The same basket, in an order that was not paid. */
function unpaid(order: Order, status: number) {
  const order_merchant = { ...order.order_merchant, receipt_amt: 0, refund_amt: 0 };
  const order_no = `${order.order_no.slice(0, 14)}${newOrderNo().slice(14)}`;
  return { status, order: { ...order, order_no, pay_status: 0, pay_time: null, order_merchant } };
}

/** Some of a day's orders, as the visits of one period: the evening's, or today's first. */
function makePeriod(merchantCode: string, day: Date): Period | null {
  const isToday = formatDate(day, "yyyy-MM-dd") === now().slice(0, 10);
  const all = [...(ordersOfDay(merchantCode, day) ?? [])].reverse();
  const orders = (isToday ? all.slice(0, 16) : all.slice(-32)).filter(
    ({ pay_status, pay_type, order_type }) => pay_status === 1 && order_type === 0 && pay_type! <= 2,
  );
  if (orders.length === 0) return null;

  const roll = dice(`visits ${merchantCode} ${formatDate(day)}`);
  const visitAt = (order: Order, from: number, to: number, purchases: Visit["purchases"]): Visit => ({
    id: newId(),
    merchantCode,
    inTime: near(order, from),
    outTime: near(order, to),
    customer: CUSTOMERS[Math.floor(roll() * CUSTOMERS.length)]!,
    employeeName: STAFF[day.getDate() % STAFF.length]!,
    isCheck: isToday && roll() < 0.5 ? 0 : 2,
    purchases,
    receipts: [],
  });
  const visits = orders.map((order, i) => {
    const visit = visitAt(order, -2 - 3 * roll(), 1, [{ order, status: PAID }]);
    const refunded = order.order_merchant.refund_amt;
    const sample = RECEIPTS[orders.length < 7 ? 7 - orders.length + i : i];
    if (refunded > 0) addReceipt(visit, REFUND, RECEIPT.refunded, "商品包装破损", refunded);
    else if (sample && (isToday || sample[1] !== RECEIPT.toReview)) addReceipt(visit, ...sample);
    return visit;
  });
  const [first, last] = [orders[0]!, orders.at(-1)!];
  visits.at(-1)!.purchases.push(unpaid(last, 3), unpaid(last, 2));
  visits[0]!.purchases.push(unpaid(first, 0));
  visits.unshift(visitAt(first, -9, -7, []));

  const runs = isToday && RUNNING.includes(merchantCode);
  if (runs) visits.push({ ...visitAt(last, 0, 0, []), inTime: now(), outTime: null, isCheck: 0 });
  return { id: newId(), merchantCode, startTime: near(first, -15), endTime: runs ? null : near(last, 10), visits };
}

/** The stores that are unattended when the demo starts. */
const RUNNING = [STORES.binjiang.merchantCode, STORES.shop.merchantCode];
/** Periods are remembered as long as their orders. */
const DAYS = 30;

const days = new Map<string, Period[]>();
/** The visit of each paid order, by its number. */
const visitOf = new Map<string, Visit>();

function remember(visit: Visit) {
  for (const { order, status } of visit.purchases) if (status === PAID) visitOf.set(order.order_no, visit);
}

/** The periods that began on a day, the newest first. A day is made up when someone looks at it. */
function periodsOfDay(merchantCode: string, day: Date): Period[] {
  const key = `${merchantCode} ${formatDate(day, "yyyy-MM-dd")}`;
  if (!days.has(key)) {
    const period = makePeriod(merchantCode, day);
    period?.visits.forEach(remember);
    days.set(key, period ? [period] : []);
  }
  return days.get(key)!;
}

const newestFirst = <T>(items: T[], timeIn: (item: T) => string) =>
  items.sort((a, b) => timeIn(b).localeCompare(timeIn(a)));

/** The periods of some stores that began on the day of `since` or later, the newest first. */
export function periodsOf(merchantCodes: string[], since = ""): Period[] {
  const wanted = Array.from({ length: DAYS }, (_, ago) => daysBefore(ago)).filter(
    (day) => formatDate(day, "yyyy-MM-dd") >= since.slice(0, 10),
  );
  const periods = wanted.flatMap((day) => merchantCodes.flatMap((code) => periodsOfDay(code, day)));
  return newestFirst(periods, ({ startTime }) => startTime);
}

/** What has been made up so far, which is all that an id can have come from. */
export const knownPeriods = (merchantCodes: string[]) =>
  [...days.values()].flat().filter(({ merchantCode }) => merchantCodes.includes(merchantCode));

/** The visits that began between two times, the newest first. */
export function visitsIn(merchantCodes: string[], from: string, to: string): Visit[] {
  periodsOf(merchantCodes, from);
  const visits = knownPeriods(merchantCodes).flatMap(({ visits }) => visits);
  const within = visits.filter(({ inTime }) => from <= inTime && inTime <= to).reverse();
  return newestFirst(within, ({ inTime }) => inTime);
}

/** Whether an order of the ledger was paid while its store ran unattended. */
export function isUnattended({ order }: { order: Order }) {
  periodsOfDay(order.merchant_code, new Date(`${timeOf(order).slice(0, 10)}T00:00:00`));
  return visitOf.has(order.order_no);
}

/** What the customer of an order has paid afterwards. */
export const makeUpsOf = (order: Order) =>
  visitOf.get(order.order_no)?.receipts.filter(({ receiptStatus }) => receiptStatus === RECEIPT.madeUp) ?? [];

export interface Slot {
  id: number;
  startTime: string;
  endTime: string;
}

/** A store's settings. */
interface Shop {
  autoDistribute: number;
  slots: Slot[];
  /** The ids of its plates. */
  plates: Partial<Record<"front" | "back" | "cashier" | "leave", number>>;
}

const slot = (from: string, to: string) => ({
  id: newId(),
  startTime: `${now().slice(0, 10)} ${from}:00`,
  endTime: `${now().slice(0, 10)} ${to}:59`,
});

const shops = new Map<string, Shop>([
  ["S001", { autoDistribute: 0, slots: [], plates: { cashier: 70012 } }],
  ["S002", { autoDistribute: 0, slots: [], plates: { front: 70021, cashier: 70022 } }],
  ["S003", { autoDistribute: 1, slots: [slot("14:00", "16:30"), slot("21:00", "23:59")], plates: { front: 70031 } }],
  [
    "S101",
    { autoDistribute: 0, slots: [slot("00:00", "06:59")], plates: { front: 71011, cashier: 71012, leave: 71013 } },
  ],
]);

export function shopOf(merchantCode: string): Shop {
  if (!shops.has(merchantCode)) shops.set(merchantCode, { autoDistribute: 0, slots: [], plates: {} });
  return shops.get(merchantCode)!;
}

export const isBound = (orId: number) => [...shops.values()].some(({ plates }) => Object.values(plates).includes(orId));
export const PLATE_IDS = [80001, 80002, 80003, 80004, 80005, 70021];
export const plateAddress = (orId: number) => `https://door.example.com/open?orId=${orId}`;

export function startPeriod(merchantCode: string, byClock = false) {
  const period = { id: newId(), merchantCode, startTime: now(), endTime: null, byClock, visits: [] };
  periodsOfDay(merchantCode, daysBefore(0)).unshift(period);
  return period;
}

export function endPeriod(period: Period) {
  period.endTime = now();
  for (const visit of period.visits) visit.outTime ??= now();
}

/** The running period. The time slots start and end theirs when someone asks. */
export function runningPeriod(merchantCode: string): Period | undefined {
  periodsOfDay(merchantCode, daysBefore(0));
  const running = knownPeriods([merchantCode]).find(({ endTime }) => endTime === null);
  const { autoDistribute, slots } = shopOf(merchantCode);
  if (!autoDistribute) return running;
  const time = now().slice(11);
  const isDue = slots.some(({ startTime, endTime }) => startTime.slice(11) <= time && time <= endTime.slice(11));
  if (isDue) return running ?? startPeriod(merchantCode, true);
  if (!running?.byClock) return running;
  endPeriod(running);
  return undefined;
}

export const barcodeOf = (merchantCode: string, line: OrderLine) =>
  goodsOf(merchantCode).find(({ goodsName }) => goodsName === line.goods_name)?.goodsBarcode ??
  `2${String(line.goods_id).padStart(7, "0")}`;

/** A customer buys four bottles for 20 with 2 off, and asks for 5 back. False: the store is not unattended. */
export function sendInCustomer(store: Store): boolean {
  const period = runningPeriod(store.merchantCode);
  if (!period) return false;
  const order = orderNow(store, "till", 2);
  const goods_name = "一叶冷泡乌龙茶 500ml";
  const goods_id = goodsOf(store.merchantCode).find(({ goodsName }) => goodsName === goods_name)?.goodsId ?? 900;
  const tea = { goods_id, goods_name, goods_unit: "瓶", sku_name: "", goods_img: "" };
  const plain = { goods_spec: [], goods_attr: [], goods_plus: [], goods_meal: [], refund_cnt: 0, refund_amt: 0 };
  const amounts = { goods_cnt: 4, goods_price: 5, goods_original_price: 5, goods_total_amt: 20, goods_receipt_amt: 18 };
  order.order_goods = [{ ...order.order_goods[0]!, ...tea, ...plain, ...amounts }];
  Object.assign(order, { order_amt: 20, goods_cnt: 4, order_refund_status: 0 });
  order.order_merchant.refund_amt = 0;
  settle(order, 0, 2);
  addOrder(order);
  sellFromStock(order);

  const visit: Visit = {
    id: newId(),
    merchantCode: store.merchantCode,
    inTime: now(),
    outTime: now(),
    customer: CUSTOMERS[0]!,
    employeeName: STAFF[0]!,
    isCheck: 0,
    purchases: [{ order, status: PAID }],
    receipts: [],
  };
  addReceipt(visit, REFUND, RECEIPT.toReview, "多扫了一瓶乌龙茶");
  period.visits.push(visit);
  remember(visit);
  return true;
}
