import type { Account } from "./accounts";
import { employeesOf } from "./employees";
import { menuOf } from "./menu";
import { addDishes, CASH, type CartLine, newOrder } from "./order_meal";
import { settle } from "./order_record";
import { addOrder, findOrder } from "./orders";
import { tablesOf } from "./seated_tables";
import { STORE_CONFIGS } from "./store_config";
import { seat } from "./tables";

// A colleague at another till, who works on the same tables and orders. Each deed says in a line what happened.

export const TABLE = "A8";
const DISH = "海蛎煎";

const tableOf = (store: string) => tablesOf(store).find(({ table_name }) => table_name === TABLE);
function unpaidOrderOf(store: string) {
  const order = findOrder(tableOf(store)?.order_no ?? "");
  return order?.pay_status === 1 ? undefined : order;
}

function onePortion(store: string): CartLine[] {
  return menuOf(store)
    .dishes.filter(({ goods_name }) => goods_name === DISH)
    .map(({ goods_id, goods_name, goods_price, goods_sku, goods_show }) => ({
      goods_id,
      goods_sku_id: goods_sku[0]?.sku_id ?? null,
      goods_name,
      goods_img: goods_show.goods_img_list[0] ?? null,
      goods_cnt: 1,
      goods_amount: goods_price.goods_price,
      goods_spec_type: 0,
      goods_pack_status: 0,
      goods_remark: null,
      goodsPriceModel: goods_price,
    }));
}

/** Adds a dish to the table's unpaid order, or places a new one, which is paid at once where guests pay first. */
export function orderDish(store: string, { operatorId }: Account) {
  const table = tableOf(store);
  const goods = onePortion(store);
  if (!table || !goods.length) return null;
  const open = unpaidOrderOf(store);
  if (open) {
    addDishes(open, goods);
    return `${open.merchant_name}${TABLE}加了一份${DISH}`;
  }
  const colleague = employeesOf(store).find(({ employee_id }) => employee_id !== operatorId);
  const order = newOrder(store, { goods, employee_id: colleague?.employee_id ?? null }, table, undefined);
  if (STORE_CONFIGS.get(store)?.table_config.base.table_business_type === 1) settle(order, CASH);
  addOrder(order);
  seat(table, order.order_no);
  return `${order.merchant_name}${TABLE}点了一份${DISH}`;
}

export function takeCash(store: string) {
  const order = unpaidOrderOf(store);
  if (!order) return null;
  settle(order, CASH, order.order_discount.discount_amt);
  return `${order.merchant_name}${TABLE}收了现金`;
}
