import { cateringReply } from "#/model/base_resp";
import { id, int, list, or, part, record, text } from "#/model/record";

/** A cloud printer of the store. */
export class PrintModel extends record({
  print_id: id,
  name: text,
  /** How it is connected. */
  type: int,
  /** 0: cashier, 1: kitchen, 2: labels. */
  print_type: int,
  /** Millimetres of paper. */
  width_type: int,
  /** Empty lines behind a ticket. */
  lines_num: int,
  /** Copies. */
  print_num: int,
  /** The kinds of order that it prints. */
  support_order_type: or(list(int), () => []),
}) {}

export class PrintData extends record({ list: or(list(part(() => PrintModel)), () => []) }) {}
/** The reply to a query for printers. */
export class PrintResp extends cateringReply({ data: part(() => PrintData) }) {}
