import { int, or, record, text } from "#/model/record";

const none = or(text, "");
const first = or(int, 0);

/** What the retail orders are asked for by: store, time and how they were paid. */
export class OrderFilter extends record({
  merchantCode: text,
  merchantName: text,
  /** The row of the store picker that made the choice. */
  merchantIndex: first,
  terminalId: none,
  terminalName: none,
  /** yyyyMMddHHmmss, as the end. */
  billBeginTime: text,
  billEndTime: text,
  payType: none,
  orderSource: none,
  refundType: none,
  payTypeIndex: first,
  orderSourceIndex: first,
  refundTypeIndex: first,
}) {}
