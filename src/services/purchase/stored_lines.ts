/*
 * Converts purchase lines between their stored form and the cart's form, in both directions. A
 * cart line that has a stored record gives that back, and only one without it is converted anew.
 */
import type { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import type { PurchaseRecordGoods } from "#/model/purchase/purchase_record_detail_resp";
import * as GoodsManager from "#/services/goods/goods_manager";
import { madeFrom, storedOf } from "#/services/stock/stored_lines";

export const cartLinesOf = (stored: readonly PurchaseRecordGoods[] | null) =>
  madeFrom(GoodsManager.purchaseGoods2GoodsList(stored), stored);

export const storedLineOf = (line: PurchaseGoods) =>
  storedOf<PurchaseRecordGoods>(line) ?? GoodsManager.goods2PurchaseGoodsList([line])[0]!;
