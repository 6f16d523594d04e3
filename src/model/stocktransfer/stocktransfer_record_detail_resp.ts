import { openReply } from "#/model/base_resp";
import { id, int, list, or, part, real, record, text } from "#/model/record";
import { transferSides } from "./stocktransfer_record_list_resp";

/** A line of a saved stock transfer. */
export class StockTransferRecordGoods extends record({
  transferNo: text,
  status: int,
  goodsId: id,
  goodsName: text,
  goodsCategoryId: id,
  goodsCategoryName: text,
  goodsBrandId: id,
  goodsBrandName: text,
  goodsCode: text,
  goodsBarcode: text,
  goodsUnitId: id,
  goodsUnitName: text,
  packageFactor: int,
  /** What was asked for, and what the sending store dispatched. */
  purchaseStock: real,
  deliveryStock: real,
  goodsStock: real,
  askStock: real,
  averageSale: real,
  totalAmount: or(real, 0),
  goodsCostPrice: or(real, 0),
}) {
  /** The quantity transferred: the requested quantity, until the sender enters a different one. */
  get movedCount() {
    return this.deliveryStock ?? this.purchaseStock;
  }

  /** The line as it is dispatched and received. */
  toTransferJson() {
    const { purchaseStock, deliveryStock, goodsStock, askStock, averageSale, totalAmount, goodsCostPrice, ...goods } =
      this.toJson();
    return { ...goods, deliveryStock: this.movedCount, purchaseStock };
  }
}

export class StockTransferRecordDetail extends record({
  ...transferSides,
  transferNo: text,
  status: int,
  operatorId: id,
  operatorName: text,
  createTime: text,
  shopGoodsTransferDetailsResponseList: or(list(part(() => StockTransferRecordGoods)), () => []),
}) {}

export class StockTransferRecordDetailResp extends openReply({ result: part(() => StockTransferRecordDetail) }) {}
