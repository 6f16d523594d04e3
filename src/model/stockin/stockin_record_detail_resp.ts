import { openReply } from "#/model/base_resp";
import { id, int, list, or, part, real, record, text } from "#/model/record";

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

/** A saved stock-in document with its lines. */
export class StockInRecordDetail extends record({
  recordId: id,
  recordNo: or(text, ""),
  merchantCode: text,
  merchantName: or(text, ""),
  supplierName: or(text, ""),
  supplierId: id,
  status: int,
  operatorId: id,
  operatorName: or(text, ""),
  createTime: or(text, ""),
  stockInRecordDetailList: list(part(() => StockInRecordGoods)),
}) {}

export class StockInRecordDetailResp extends openReply({ result: part(() => StockInRecordDetail) }) {}
