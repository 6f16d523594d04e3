import { id, int, real, record, text } from "#/model/record";

/** A line of a saved stock adjustment. */
export class StockAdjustRecordGoods extends record({
  goodsId: id,
  goodsCode: text,
  goodsBarcode: text,
  goodsName: text,
  goodsUnit: text,
  goodsCategoryId: id,
  packageFactor: int,
  stock: real,
  goodsCostPrice: real,
  amount: real,
}) {}
