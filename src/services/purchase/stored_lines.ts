import type { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import type { PurchaseRecordGoods } from "#/model/purchase/purchase_record_detail_resp";
import * as GoodsManager from "#/services/goods/goods_manager";

// A cart replaces a line that is changed, so a line that is still found here is untouched and goes back exactly as it came.
const STORED = new WeakMap<PurchaseGoods, PurchaseRecordGoods>();

export function cartLinesOf(stored: readonly PurchaseRecordGoods[] | null) {
  const lines = GoodsManager.purchaseGoods2GoodsList(stored);
  for (const [i, line] of lines.entries()) STORED.set(line, stored![i]!);
  return lines;
}

/** Whether it is a stored line that came without its count, which is not a count of 0. */
export const cameUncounted = (line: PurchaseGoods) => STORED.get(line)?.purchaseCnt === null;

export const storedLineOf = (line: PurchaseGoods) =>
  STORED.get(line) ?? GoodsManager.goods2PurchaseGoodsList([line])[0]!;
