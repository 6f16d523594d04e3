import { id, int, or, real, record, text } from "#/model/record";

/** A line of a saved stock-in document. */
export class StockInRecordGoods extends record({
  goodsId: id,
  goodsCode: text,
  goodsBarcode: text,
  goodsName: text,
  goodsUnit: text,
  goodsUnitId: id,
  goodsCategoryId: id,
  goodsCategory: text,
  goodsBrandId: id,
  goodsBrand: text,
  packageFactor: int,
  stock: or(real, 0),
  goodsCostPrice: or(real, 0),
  amount: real,
}) {}
