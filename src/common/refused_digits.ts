import { toast, toasts } from "#/overlay/toast";
import { tellUnlessScanned } from "./hardware_scanner";

/** The most digits before and after the point, and the most characters. */
interface Room {
  digits?: number;
  decimals?: number;
  maxlength?: number;
}

const ANY = Number.POSITIVE_INFINITY;

function reason(typed: string, { digits = ANY, decimals = 0, maxlength = ANY }: Room) {
  const [, whole, fraction] = /^-?(\d*)\.?(\d*)$/.exec(typed) ?? [];
  if (whole === undefined || fraction === undefined) return "请输入数字";
  if (fraction.length > decimals) return decimals ? `最多输入${decimals}位小数` : "只能输入整数";
  if (whole.length > digits) return `最多输入${digits}位`;
  return typed.length > maxlength ? `最多输入${maxlength}位` : "请输入数字";
}

/** Tells why a number did not take `typed`: what is skipped in silence makes 35 of 3.5, and 1200 of 12000. */
export const refuse = (typed: string, room: Room) =>
  tellUnlessScanned(() => {
    const text = reason(typed, room);
    if (toasts.current?.text !== text) toast(text, { centered: true, lasts: true });
  });
