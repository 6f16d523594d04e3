import { isJustScanned } from "#/common/hardware_scanner";
import { confirm } from "#/common/widgets/comm_dialog";
import { withMask } from "#/overlay/loading_mask";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { GoodsCart } from "#/services/stock/goods_cart";
import type { Counting, GoodsSource } from "./goods_source";

// What the pages of a stock document do to its lines.

/** Returns the freshly loaded goods with the count, price and remark of their existing line. */
export function withEntries<L extends object>({ cart, price, heldPrice, remark }: Counting<L>, goods: L, line: L): L {
  const entries: Partial<L> = { ...heldPrice?.(line, goods) };
  for (const key of [cart.rules.count, price?.key, remark?.key]) if (key !== undefined) entries[key] = line[key];
  return cart.priced(goods, entries);
}

/** Whether the line's count is within its limit. Shows a toast if it is not. */
export function fitsBound<L extends object>({ cart, count: { most } }: Counting<L>, line: L) {
  if (!most || cart.countOf(line) <= most[0](line)) return true;
  toast(most[1], { centered: true });
  return false;
}

/** Adds the scanned quantity to the cart. An existing line keeps its price and remark. */
export function addScanned<L extends object>(counting: Counting<L>, goods: L) {
  const { cart } = counting;
  const held = cart.lineOf(goods);
  const line = held
    ? cart.withCount(withEntries(counting, goods, held), cart.countOf(held) + cart.countOf(goods))
    : goods;
  if (fitsBound(counting, line)) cart.addOrUpdateGoods(line);
}

/** What saves the lines, or opens them to be changed, waits for the goods that are still being looked up. */
export async function afterScans<T>({ lookUps }: Pick<GoodsCart<object>, "lookUps">, next: () => T) {
  while (lookUps.size > 0) await Application.whileHere(withMask(() => Promise.allSettled(lookUps)));
  return next();
}

/** 选择商品: opens the picker. Leaving it without 确认 restores the previous lines, unless `keepsOnBack` is set. */
export async function pickGoods<L extends object>({ cart, picker, keepsOnBack }: GoodsSource<L>) {
  const before = cart.goodsList;
  if (!(await Application.pushForResult(picker)) && !keepsOnBack) cart.setNewGoodsList(before);
}

/** 扫码选择: opens the camera, then the search page. With `evenWithoutCode`, the search opens even if nothing was scanned. */
export async function scanGoods<L extends object>({ search }: GoodsSource<L>, evenWithoutCode = false) {
  const barcode = await Application.pushForResult(Routes.scanPage);
  if (barcode || evenWithoutCode) await Application.pushForResult(search, { barcode, isScan: isJustScanned(barcode) });
}

/** Whether a line's copy still has what can be entered: its count, price and remark. */
function isUnchanged<L extends object>({ cart, price, remark }: Counting<L>, copy: L, line: L) {
  return [cart.rules.count, price?.key, remark?.key].every((key) => key === undefined || copy[key] === line[key]);
}

/**
 * Opens a line's edit page and applies the result. A line that was not changed there stays, since a stored one goes back exactly as it
 * was received. With `dropsZero`, a line whose count was set to 0 is removed.
 */
export async function editLine<L extends object>(counting: Counting<L>, tapped: L, dropsZero = false) {
  const { cart, edit } = counting;
  const line = await afterScans(cart, () => cart.latestOf(tapped));
  const changed = await Application.pushForResult(edit, { goods: line });
  if (changed === undefined || (changed !== "removed" && isUnchanged(counting, changed, line))) return;
  if (changed === "removed" || (dropsZero && cart.countOf(changed) <= 0)) cart.deleteGoods(line);
  else cart.updateGoods(changed, line);
}

/** `isUnsaved` once one of the values, such as a document's header, is not what it is now, and while the cart is. */
export function draftOf(values: () => object, cart = { isUnsaved: false }) {
  const text = () => Object.values(values()).join();
  const before = text();
  return {
    get isUnsaved() {
      return cart.isUnsaved || text() !== before;
    },
  };
}

/** Asks before lines are given up that are stored nowhere. */
export const mayGiveUp = async (
  cart: { isUnsaved: boolean },
  question = "退出后，未保存的内容将被清除",
  okButton = "退出",
) => !cart.isUnsaved || confirm(question, { okButton, danger: true });

export async function mayRemove<L extends object>({ askRemove }: Counting<L>, where: "swipe" | "page") {
  return !askRemove || confirm(askRemove(where), { okButton: "确认", danger: true });
}
