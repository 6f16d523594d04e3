import { int, or, record, text } from "#/model/record";

const none = or(text, "");
const first = or(int, 0);

/** The filter of the retail order list: store, time and payment method. */
export class OrderFilter extends record({
  merchantCode: text,
  merchantName: text,
  /** The index of the selected row in the store picker. */
  merchantIndex: first,
  terminalId: none,
  terminalName: none,
  /** yyyyMMddHHmmss, like `billEndTime`. */
  billBeginTime: text,
  billEndTime: text,
  payType: none,
  orderSource: none,
  refundType: none,
  payTypeIndex: first,
  orderSourceIndex: first,
  refundTypeIndex: first,
}) {}
