import type { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import type { PurchaseRecordGoods } from "#/model/purchase/purchase_record_detail_resp";
import * as GoodsManager from "#/services/goods/goods_manager";

// Maps cart lines to the stored lines they came from. The cart replaces a line when it changes, so a line that is still in this map
// is untouched, and is sent back exactly as it was received.
const STORED = new WeakMap<PurchaseGoods, PurchaseRecordGoods>();

export function cartLinesOf(stored: readonly PurchaseRecordGoods[] | null) {
  const lines = GoodsManager.purchaseGoods2GoodsList(stored);
  for (const [i, line] of lines.entries()) STORED.set(line, stored![i]!);
  return lines;
}

/** Whether the stored line came without a count. That is not the same as a count of 0. */
export const cameUncounted = (line: PurchaseGoods) => STORED.get(line)?.purchaseCnt === null;

export const storedLineOf = (line: PurchaseGoods) =>
  STORED.get(line) ?? GoodsManager.goods2PurchaseGoodsList([line])[0]!;
