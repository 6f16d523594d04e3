import { daysBefore, formatDate, getNowDateStr } from "#/utils/date_util";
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
/** A shift that has not been handed over has no end. */
type AnyShift = Omit<Shift, "end_time"> & { end_time?: string };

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

/** The shift that somebody has been working since their own last hand-over. */
export function runningShiftOf(account: Account): AnyShift {
  const shifts = shiftsOf(account);
  const own = shifts.filter(({ employee_id }) => employee_id === account.operatorId);
  const { end_time: start_time } = (own.at(-1) ?? shifts.at(-1))!;
  return { employee_id: account.operatorId, employeeName: account.operatorName, start_time };
}

/** What stores took in a shift, without what others had handed over before. */
export function takingsOf(stores: string[], shift: AnyShift, before: AnyShift[]) {
  const now = getNowDateStr();
  const sales = salesIn(stores, dayOf(shift.start_time), dayOf(shift.end_time ?? now)).filter(({ day, order }) => {
    const time = formatDate(day, "yyyy-MM-dd") + timeOf(order).slice(10);
    const isIn = ({ start_time, end_time = now }: AnyShift) => time > start_time && time <= end_time;
    return isIn(shift) && !before.some(isIn);
  });
  return statisticsOf(sales);
}
