import { shallowReactive } from "vue";
import { Global, loginInfo, onSessionEnd } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import { StockTransferRecordBean } from "#/model/stocktransfer/stocktransfer_record_bean";
import { TRANSFER_TYPE } from "#/model/stocktransfer/stocktransfer_record_list_resp";
import type { StockTransferFormParams } from "#/router/routes/stocktransfer";
import { documentStore } from "#/services/stock/documents";
import { GoodsCart, PRICED_GOODS } from "#/services/stock/goods_cart";

/** Whether the signed-in store receives or sends the goods. */
export type Direction = "receives" | "sends";

interface Store {
  merchantCode: string | null;
  merchantName: string | null;
}

class StockTransferCart extends GoodsCart<Goods> {
  readonly stockTransferRecord = shallowReactive(new StockTransferRecordBean());

  protected override get head() {
    return this.stockTransferRecord;
  }

  /** Starts a new header, discarding the previous document's. */
  setStockTransferRecord(params: StockTransferFormParams) {
    const { supplierCode = null, supplierName = null, transferType = TRANSFER_TYPE.between } = params;
    const head = new StockTransferRecordBean({ ...documentStore(params), supplierCode, supplierName, transferType });
    Object.assign(this.stockTransferRecord, head);
  }

  /**
   * Sets the other store of the transfer. Our side is the signed-in store or, for a head office, the receiver it has already
   * chosen.
   */
  setCounterpart(chosen: Store, direction: Direction) {
    const head = this.stockTransferRecord;
    const own = Global.isHeadOffice && head.merchantCode ? head : loginInfo();
    const [receiver, sender] = direction === "receives" ? [own, chosen] : [chosen, own];
    Object.assign(head, {
      merchantCode: receiver.merchantCode,
      merchantName: receiver.merchantName,
      supplierCode: sender.merchantCode,
      supplierName: sender.merchantName,
    });
  }

  /** Reverses the direction: the two stores swap sides, whether or not the other one has been chosen. */
  turnTo(direction: Direction) {
    const { merchantCode, merchantName, supplierCode, supplierName } = this.stockTransferRecord;
    const chosen =
      direction === "sends"
        ? { merchantCode: supplierCode, merchantName: supplierName }
        : { merchantCode, merchantName };
    this.setCounterpart(chosen, direction);
  }
}

/** The transfer that is being made, while the user moves between its pages. */
export const StockTransferGoodsManager = new StockTransferCart(PRICED_GOODS);

onSessionEnd(() => {
  StockTransferGoodsManager.clear();
  Object.assign(StockTransferGoodsManager.stockTransferRecord, new StockTransferRecordBean());
});
