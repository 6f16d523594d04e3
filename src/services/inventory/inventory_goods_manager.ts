import { shallowReactive } from "vue";
import { loginInfo, onSessionEnd } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import { InventoryRecordDetail } from "#/model/inventory/inventory_record";
import type { InventoryStoreParams } from "#/router/routes/inventory";
import { documentStore } from "#/services/stock/documents";
import { copyOf, GoodsCart } from "#/services/stock/goods_cart";
import * as StringTool from "#/utils/string_tool";

/** Marks a line whose cost is unknown. Sending 0 instead would value its stock difference at zero. */
export const withoutCost = (line: Goods): Goods => Object.assign(copyOf(line), { isCostUnknown: true });
export const costOf = (line: Goods & { isCostUnknown?: boolean }) => (line.isCostUnknown ? null : line.goodsCostPrice);

/** A line that is counted on keeps its cost: a code may find the goods without one. */
export function heldCost(line: Goods): Partial<Goods> {
  const cost = { goodsCostPrice: line.goodsCostPrice, isCostUnknown: false };
  return costOf(line) === null ? {} : cost;
}

class InventoryCart extends GoodsCart<Goods> {
  readonly inventoryStockRecord = shallowReactive(new InventoryRecordDetail());

  protected override get head() {
    return this.inventoryStockRecord;
  }

  /** Whether a store has been chosen. The head office's own code does not count as one. */
  get hasStore() {
    const { merchantCode } = this.inventoryStockRecord;
    return !StringTool.isEmpty(merchantCode) && merchantCode !== loginInfo().appId;
  }

  /** Starts a new document, discarding the previous one. */
  setInventoryStockRecord(store: InventoryStoreParams) {
    this.hold(new InventoryRecordDetail(documentStore(store)), []);
  }

  hold(head: InventoryRecordDetail, lines: readonly Goods[]) {
    Object.assign(this.inventoryStockRecord, head);
    this.setNewGoodsList(lines);
    this.keep();
  }
}

/** The stocktaking that is being counted, physical or fast, while the user moves between its pages. */
export const InventoryGoodsManager = new InventoryCart({
  barcode: (line) => line.goodsBarcode,
  count: "inventoryStock",
  order: "touched",
  keepsZero: true,
});

onSessionEnd(() => InventoryGoodsManager.hold(new InventoryRecordDetail(), []));
