import { openReply } from "#/model/base_resp";
import { id, list, or, part, real, record, text } from "#/model/record";
import { returnableLine } from "./return_stock_record";

/** A line that was stocked in: `stock` is its count. */
export class StockInRecordGoods extends record({ ...returnableLine, stock: or(real, 0), amount: real }) {}

/** A stock-in document, as a return takes it over. */
export class ReturnStockInRecord extends record({
  relationRecordId: id,
  recordNo: or(text, ""),
  supplierName: or(text, ""),
  supplierId: id,
  stockInRecordDetailList: or(list(part(() => StockInRecordGoods)), () => []),
}) {}

export class ReturnStockInRecordResp extends openReply({ result: part(() => ReturnStockInRecord) }) {}
