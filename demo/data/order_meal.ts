import { type Account, allStores } from "./accounts";
import { employeesOf } from "./employees";
import { spend } from "./member_ledger";
import { type Member, membersOf } from "./members";
import { menuOf } from "./menu";
import { blankOrder, newOrderNo, type Order, type OrderLine, setMember, settle } from "./order_record";
import { findOrder } from "./orders";
import { Charge } from "./pay_codes";
import { placeOf, type Table } from "./tables";

/** A line of the cart, as the app sends it. */
export interface CartLine {
  goods_id: number;
  goods_sku_id: number | null;
  goods_name: string;
  goods_img: string | null;
  goods_cnt: number;
  goods_amount: number;
  goods_spec_type: number;
  goods_pack_status: number;
  goods_remark: string | null;
  goodsPriceModel?: Prices<"goods">;
  skuPriceModel?: Prices<"sku">;
  goods_attr?: { name: string; value: string }[];
  goods_plus?: { plus_id: number; plus_name: string; plus_price: number; plus_cnt: number }[];
  goods_meal?: { goods_id: number; goods_sku_id: number | null; goods_name: string; goods_cnt: number }[];
}
type Prices<K extends string> = { [P in `${K}_price` | `${K}_member_price` | `${K}_pack_fee`]?: number | null } & {
  [P in `${K}_level_member_price`]?: { member_level_id: number; member_price: number }[];
};

/** Amounts in yuan, added up in whole cents. */
const sum = (amounts: number[]) => amounts.reduce((cents, yuan) => cents + Math.round(yuan * 100), 0) / 100;

function lineOf(merchantCode: string, line: CartLine, order_goods_id: number): OrderLine {
  const dish = menuOf(merchantCode).find(line.goods_id);
  const sku = dish?.goods_sku.find(({ sku_id }) => sku_id === line.goods_sku_id);
  const { skuPriceModel: ofSku, goodsPriceModel: ofDish } = line;
  const goods_price = ofSku?.sku_price ?? ofDish?.goods_price ?? 0;
  const fee = ofSku?.sku_pack_fee ?? ofDish?.goods_pack_fee ?? 0;
  const goods_pack_amt = line.goods_pack_status === 1 ? sum([fee * line.goods_cnt]) : 0;
  const goods_plus = (line.goods_plus ?? []).map((plus) => ({
    ...plus,
    plus_amt: sum([plus.plus_price * plus.plus_cnt * line.goods_cnt]),
  }));
  const [category] = dish?.goods_category ?? [];
  return {
    order_goods_id,
    goods_id: line.goods_id,
    sku_id: line.goods_sku_id,
    goods_name: line.goods_name,
    sku_name: sku?.sku_name ?? "",
    goods_img: line.goods_img ?? "",
    goods_cnt: line.goods_cnt,
    goods_original_price: goods_price,
    goods_price,
    goods_pack_amt,
    goods_total_amt: sum([goods_price * line.goods_cnt, goods_pack_amt, ...goods_plus.map((plus) => plus.plus_amt)]),
    goods_receipt_amt: line.goods_amount,
    goods_spec_type: line.goods_spec_type,
    goods_unit: dish?.goods_show.goods_unit ?? "份",
    goods_spec: sku?.sku_name ? sku.sku_spec : [],
    goods_attr: (line.goods_attr ?? []).map(({ name, value }) => ({ name, value })),
    goods_plus,
    goods_meal: (line.goods_meal ?? []).map(({ goods_id, goods_sku_id, goods_name, goods_cnt }, i) => ({
      meal_group: i + 1,
      meal_name: "",
      meal_goods_list: [{ goods_id, sku_id: goods_sku_id, goods_name, goods_cnt }],
    })),
    goods_pack_status: line.goods_pack_status,
    goods_remark: line.goods_remark ?? "",
    refund_cnt: 0,
    refund_amt: 0,
    goods_member_price: ofSku?.sku_member_price ?? ofDish?.goods_member_price ?? null,
    goods_level_member_price: ofSku?.sku_level_member_price ?? ofDish?.goods_level_member_price ?? [],
    goods_pack_fee: fee,
    goods_cate: { goods_cate_id: category?.category_id ?? 0, goods_cate_name: category?.category_name ?? "" },
  };
}

/** Dishes are put on an order: with it, or later. */
export function addDishes(order: Order, lines: CartLine[]) {
  for (const line of lines) {
    order.order_goods.push(lineOf(order.merchant_code, line, order.order_goods.length + 1));
  }
  order.order_amt = sum([order.order_amt, ...lines.map((line) => line.goods_amount)]);
  order.goods_cnt = order.order_goods.reduce((count, line) => count + line.goods_cnt, 0);
  order.order_merchant.receipt_amt = order.order_amt;
}

let lastMeal = 100;
/** Makes up an unpaid order of a table or, without one, of a meal that is called when it is ready. */
export function newOrder(
  merchantCode: string,
  sent: {
    goods: CartLine[];
    employee_id: number | null;
    remark?: { merchant_remark: string | null };
    table?: { table_cnt: number | null };
  },
  table: Table | undefined,
  member: Member | undefined,
): Order {
  const store = allStores().find((one) => one.merchantCode === merchantCode)!;
  const staff = allStores().flatMap((one) => employeesOf(one.merchantCode));
  const employee = staff.find(({ employee_id }) => employee_id === sent.employee_id);
  const order = blankOrder(
    store,
    employee ?? { employee_id: sent.employee_id ?? 0, employee_name: "总部" },
    newOrderNo(),
    0,
  );
  order.order_merchant.merchant_remark = sent.remark?.merchant_remark ?? null;
  order.order_table = {
    table_method: 0,
    ...(table ? { table: placeOf(table) } : { table_code: String(++lastMeal) }),
    table_cnt: sent.table?.table_cnt ?? 1,
    tableware_amt: 0,
    pack_amt: 0,
    table_fee: 0,
    table_remark: "",
  };
  if (member) setMember(order, member);
  addDishes(order, sent.goods);
  return order;
}

/** The codes that members pay with, each good for one payment. */
const memberCodes = new Map<string, Member>();
export function newMemberCode(member: Member) {
  const code = `81${String(Date.now()).slice(-8)}${String(memberCodes.size + 1).padStart(6, "0")}`;
  memberCodes.set(code, member);
  return code;
}

/** The member whose code it is. The code is then used up. */
export function takeMemberCode(account: Account, code: string) {
  const member = memberCodes.get(code);
  memberCodes.delete(code);
  return member && membersOf(account).includes(member) ? member : undefined;
}

export interface Payment {
  order_pay: { pay_type: number; auth_code: string | null };
  discount?: { discount_amt: number | null; reduction_amt: number | null };
  remark?: { merchant_remark: string | null };
}

const MEMBER = 2;
export const CASH = 4;
const PAY_STATUS = { paid: 1, refused: 2, cancelled: 2, paying: 3 };
/** The last payment by code of each order. */
const charges = new Map<string, Charge>();

/** Whether the response to an order's last payment is to be lost. */
export const hangsUp = (order: Order) => charges.get(order.order_no)?.hangsUp ?? false;

/** What a request takes off an order. */
export const offOf = ({ discount }: Payment) => sum([discount?.discount_amt ?? 0, discount?.reduction_amt ?? 0]);

/** What an order costs without the dishes that take no discount. */
function discountable({ merchant_code, order_amt, order_goods }: Order) {
  const menu = menuOf(merchant_code);
  const excluded = order_goods.filter(({ goods_id }) => menu.find(goods_id)?.goods_limit?.goods_discount_type === 1);
  return sum([order_amt, ...excluded.map(({ goods_receipt_amt }) => -goods_receipt_amt)]);
}

/**
 * Takes a payment: 1 paid, 2 failed, 3 not yet confirmed; a text says why it is refused. A pay code's ending decides, as pay_codes.ts
 * lists. The discount comes on top of one that the order already has.
 */
export function pay(account: Account, order: Order, payment: Payment): number | string {
  const { order_pay, remark } = payment;
  if (order.pay_status === 1) return "订单已支付";
  charges.delete(order.order_no); // a new payment takes the place of one that was never confirmed
  if (order.pay_status === PAY_STATUS.paying) order.pay_status = PAY_STATUS.cancelled;
  const off = offOf(payment);
  if (off < 0) return "优惠金额有误";
  if (sum([off, -discountable(order)]) > 0) return "优惠金额超过可优惠金额";
  const code = order_pay.auth_code ?? "";
  if (!code && order_pay.pay_type !== CASH) return "付款码不能为空";
  const discounted = sum([off, order.order_discount.discount_amt]);
  if (discounted > order.order_amt) return "优惠金额超过订单金额";
  const done = () => {
    settle(order, order_pay.pay_type, discounted, remark?.merchant_remark ?? undefined);
    if (!order.order_table?.table) order.order_status = 5; // the kitchen has it
  };
  if (order_pay.pay_type === MEMBER) {
    const member = takeMemberCode(account, code);
    if (!member) return "会员码无效或已使用";
    const source = { merchantCode: order.merchant_code, outTradeNo: order.order_no };
    if (!spend(member, sum([order.order_amt, -discounted]), source)) return "会员余额不足";
  } else if (order_pay.pay_type !== CASH) {
    const charge = new Charge(code, done);
    charges.set(order.order_no, charge);
    order.pay_status = PAY_STATUS[charge.status]; // while the payer decides, and until a later attempt pays it
    return PAY_STATUS[charge.status];
  }
  done();
  return PAY_STATUS.paid;
}

/** Somebody asks for an order, whose payer may have made up their mind by now. */
export function confirmPayment(orderNo: string) {
  const order = findOrder(orderNo);
  if (!order || order.pay_status === PAY_STATUS.paid) return;
  if (charges.get(orderNo)?.query() === "cancelled") order.pay_status = PAY_STATUS.cancelled;
}
