import { onSessionEnd } from "#/global";

// A payment collected on this device is also pushed to it, before or after its response. It is spoken once and printed once.

type Announcement = "spoken" | "printed";

const own = new Map<string, Set<Announcement>>();
onSessionEnd(() => own.clear());

/** Called before the payment is sent. */
export const markOwnPayment = (orderNo: string) => void own.set(orderNo, new Set());

/** Whether the payment is still to be spoken, or printed; asking counts as doing it. Always true for other tills' payments. */
export function isFirstTime(orderNo: string | null, announcement: Announcement) {
  const made = own.get(orderNo ?? "");
  if (made?.has(announcement)) return false;
  made?.add(announcement);
  return true;
}
