import { id, int, or, real, record, text } from "#/model/record";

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
}) {}
