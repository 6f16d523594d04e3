import { id, int, real, record, sparse, text } from "#/model/record";
import { transferSides } from "./stocktransfer_record_list_resp";

/** The header of a transfer that is being edited. Its lines are in the cart. */
export class StockTransferRecordBean extends record({ ...transferSides, remark: text }) {}

/** A line as it is saved. */
export class StockTransferGoodsBean extends record({
  goodsId: sparse(id),
  goodsName: text,
  goodsCode: text,
  goodsBarcode: text,
  goodsCategoryId: id,
  goodsCategoryName: text,
  goodsBrandId: id,
  goodsBrandName: text,
  goodsUnitId: id,
  goodsUnitName: text,
  /** The count. */
  purchaseStock: real,
  transferType: int,
  /** The status of the goods in a new document; the status of the line in a saved one. */
  status: int,
}) {}
