import { daysBefore, formatDate } from "#/utils/date_util";
import { ACCOUNTS, type Account } from "./accounts";
import { timeOf } from "./order_record";
import { dayOf, salesIn, statisticsOf } from "./trade";

export interface Shift {
  employee_id: number;
  employeeName: string;
  /** "yyyy-MM-dd HH:mm:ss" */
  start_time: string;
  end_time: string;
}

const handedOver = new Map<string, Shift[]>();

/** A merchant's finished shifts, the oldest first. At the start: one a day, until half past nine. */
export function shiftsOf({ merchant: { merchantCode } }: Account): Shift[] {
  const manager = ACCOUNTS.find(({ merchant }) => merchant.merchantCode === merchantCode)!;
  const shifts =
    handedOver.get(merchantCode) ??
    [8, 7, 6, 5, 4, 3, 2, 1].map((days) => ({
      employee_id: manager.operatorId,
      employeeName: manager.operatorName,
      start_time: formatDate(daysBefore(days), "yyyy-MM-dd 09:30:00"),
      end_time: formatDate(daysBefore(days), "yyyy-MM-dd 21:30:00"),
    }));
  handedOver.set(merchantCode, shifts);
  return shifts;
}

/** What stores took from one moment up to another. */
export function takingsOf(stores: string[], from: string, to: string) {
  const sales = salesIn(stores, dayOf(from), dayOf(to)).filter(({ day, order }) => {
    const time = formatDate(day, "yyyy-MM-dd") + timeOf(order).slice(10);
    return time > from && time <= to;
  });
  return statisticsOf(sales);
}
