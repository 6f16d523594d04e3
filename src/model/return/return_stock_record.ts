import { openReply, retailList } from "#/model/base_resp";
import { id, int, list, or, part, real, record, text } from "#/model/record";

export const RETURN_STATE = { draft: 0, submitted: 1, audited: 2, deleted: 3, passed: 4, voided: 11 } as const;

const returnHead = {
  recordId: id,
  recordNo: text,
  merchantCode: text,
  merchantName: text,
  supplierName: text,
  amount: or(real, 0),
  status: int,
  createTime: text,
};

/** A return in the list. */
export class ReturnStockRecord extends record(returnHead) {}

export class ReturnStockRecordResponse extends openReply({ result: retailList(() => ReturnStockRecord) }) {}

/** What the lines of a return and of a stock-in document both say. */
export const returnableLine = {
  relationStockInId: id,
  goodsId: id,
  goodsCode: text,
  goodsBarcode: text,
  goodsName: text,
  goodsUnitId: id,
  goodsUnit: text,
  goodsCategoryId: id,
  goodsBrandId: id,
  packageFactor: real,
  goodsCostPrice: real,
  /** How much may be returned. */
  returnStockCnt: real,
};

/** A line of a stored return. */
export class ReturnGoods extends record({ ...returnableLine, returnStock: real, returnAmount: real, remark: text }) {}

export class ReturnStockRecordDetail extends record({
  ...returnHead,
  /** The stock-in document that it is tied to: none, or 0, for an untied return. */
  relationRecordId: id,
  relationRecordNo: text,
  supplierId: id,
  remark: text,
  operatorName: text,
  stockInRecordDetailList: or(list(part(() => ReturnGoods)), () => []),
}) {}

export class ReturnStockRecordDetailResp extends openReply({ result: part(() => ReturnStockRecordDetail) }) {}
