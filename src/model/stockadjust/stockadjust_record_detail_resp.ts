import { openReply } from "#/model/base_resp";
import { id, int, list, or, part, real, record, text } from "#/model/record";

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

/** The header of a saved adjustment. */
export class DetailData extends record({
  recordId: id,
  recordNo: text,
  merchantCode: text,
  merchantName: text,
  status: int,
  operatorId: id,
  operatorName: text,
  createTime: text,
  adjustmentType: int,
  recordType: int,
}) {}

export class StockAdjustRecordDetail extends record({
  items: list(part(() => StockAdjustRecordGoods)),
  data: or(
    part(() => DetailData),
    () => new DetailData(),
  ),
}) {}

export class StockAdjustRecordDetailResp extends openReply({ result: part(() => StockAdjustRecordDetail) }) {}
