import { onSessionEnd } from "#/global";

// A payment collected on this device also arrives as a push message, before or after its response. This module makes sure that it
// is announced only once and printed only once.

type Announcement = "spoken" | "printed";

const own = new Map<string, Set<Announcement>>();
onSessionEnd(() => own.clear());

/** Called before the payment is sent. */
export const markOwnPayment = (orderNo: string) => void own.set(orderNo, new Set());

/** Returns true the first time it is called for a payment and kind of announcement. Always true for other tills' payments. */
export function isFirstTime(orderNo: string | null, announcement: Announcement) {
  const made = own.get(orderNo ?? "");
  if (made?.has(announcement)) return false;
  made?.add(announcement);
  return true;
}
