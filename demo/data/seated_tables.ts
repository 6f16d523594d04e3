import { ordersOfDay } from "./orders";
import { tablesIn } from "./tables";

/** A store's tables, once the guests of today's open orders have sat down. */
export function tablesOf(merchantCode: string) {
  ordersOfDay(merchantCode, new Date());
  return tablesIn(merchantCode);
}

/** A table of one of these stores, or one that shares a table there. */
export const findTable = (merchantCodes: string[], tableId: unknown) =>
  merchantCodes
    .flatMap(tablesOf)
    .flatMap((table) => [table, ...table.child_tables])
    .find((table) => table.table_id === tableId);
