import { type Dish, menuOf } from "./menu";
import type { CartLine } from "./order_meal";

/** How many portions there are after 置满. */
const FULL = 80;
const SOLD_OUT = 2;

const skuOf = (dish: Dish, { goods_sku_id }: CartLine) =>
  dish.goods_sku.find(({ sku_id }) => sku_id === goods_sku_id) ?? dish.goods_sku[0];

/** Why the kitchen cannot make these dishes, which another till may have sold out since they were chosen; null: it can. */
export function shortageOf(merchantCode: string, lines: CartLine[]) {
  for (const line of lines) {
    const dish = menuOf(merchantCode).find(line.goods_id);
    if (dish?.goods_status !== 0 || skuOf(dish, line)?.sku_status === SOLD_OUT) return `${line.goods_name}已沽清`;
    const wanted = lines.reduce((count, one) => count + (one.goods_id === line.goods_id ? one.goods_cnt : 0), 0);
    const { goods_stock } = dish.goods_stock;
    if (wanted > goods_stock) return `${line.goods_name}只剩${goods_stock}份`;
  }
  return null;
}

/** Dishes were ordered. The last portion makes a dish sold out. */
export function takeFromStock(merchantCode: string, lines: CartLine[]) {
  for (const line of lines) {
    const dish = menuOf(merchantCode).find(line.goods_id)!;
    const stock = skuOf(dish, line)?.sku_stock;
    if (stock) stock.sku_stock = Math.max(0, stock.sku_stock - line.goods_cnt);
    dish.goods_stock.goods_stock -= line.goods_cnt;
    if (dish.goods_stock.goods_stock <= 0) setSoldOut(dish, true);
  }
}

export function setSoldOut(dish: Dish, isSoldOut: boolean) {
  dish.goods_status = isSoldOut ? SOLD_OUT : 0;
  for (const sku of dish.goods_sku) sku.sku_status = dish.goods_status;
  if (isSoldOut || dish.goods_stock.goods_stock > 0) return;
  dish.goods_stock.goods_stock = FULL;
  for (const { sku_stock } of dish.goods_sku) if (sku_stock) sku_stock.sku_stock = FULL;
}
