import { id, real, record, sparse, text } from "#/model/record";

/** The header of a stock-in document that is being edited. Its lines are in the cart. */
export class StockInRecordBean extends record({
  supplierId: id,
  supplierName: text,
  /** The store that receives the goods. */
  merchantCode: text,
  merchantName: text,
  remark: text,
}) {}

/** A line as it is sent. The app's own lines name their goods by id, those of a micro-shop bill by barcode. */
export class StockInGoodsBean extends record({
  goodsId: sparse(id),
  goodsBarcode: sparse(text),
  /** The count. */
  stock: real,
  goodsCostPrice: real,
  amount: real,
}) {}
