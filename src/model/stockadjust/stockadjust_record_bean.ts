import { int, real, record, text } from "#/model/record";

export const ADJUSTMENT_TYPE = { loss: 0, surplus: 1, use: 2, other: 3 } as const;
/** The "recordType": whether a document adds stock or removes it. */
const DIRECTION = { in: 0, out: 1 } as const;

/** The direction that follows from a type. 其他 has none of its own: the user chooses it. */
export function directionOf(adjustmentType: number | null): number | null {
  if (adjustmentType === ADJUSTMENT_TYPE.surplus) return DIRECTION.in;
  return adjustmentType === ADJUSTMENT_TYPE.loss || adjustmentType === ADJUSTMENT_TYPE.use ? DIRECTION.out : null;
}

/** The header of an adjustment that is being edited. Its lines are in the cart. */
export class StockAdjustRecordBean extends record({
  merchantCode: text,
  merchantName: text,
  recordType: int,
  adjustmentType: int,
  remark: text,
}) {}

/** A line as it is sent. */
export class StockAdjustGoodsBean extends record({
  goodsName: text,
  goodsBarcode: text,
  /** The count. */
  stock: real,
  goodsCostPrice: real,
  amount: real,
}) {}
