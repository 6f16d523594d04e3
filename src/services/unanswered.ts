import { shallowReactive } from "vue";
import { Global, onSessionEnd } from "#/global";
import * as Store from "#/platform/key_value_store";
import { formatDate, getTodayDate } from "#/utils/date_util";
import { readJson, writeJson } from "#/utils/json";

// What this device must not forget before it is settled: payments, refunds and other changes whose response has not come, and vouchers
// that wait for their bill. People reload an app that seems to hang, so an entry is stored before its request goes out. It outlives
// the sign-out too, because the next cashier has to know of it.

export interface Unanswered<C = unknown> {
  /** Where it is stored. Each entry has a key of its own, so that two windows of one device do not overwrite each other's. */
  readonly key: string;
  /** What was sent: "payment", "refund" … */
  readonly kind: string;
  /** What it was sent for, such as an order number. */
  readonly subject: string;
  /** Whatever its owner needs to recognise it and to look it up. It is stored as JSON, so it must hold no secret and no pay code. */
  readonly content: C;
  /** The number that it was sent under. */
  readonly number: string | null;
  /** When it was sent, in ms. */
  readonly time: number;
  readonly merchant: string | null;
}

const PREFIX = "unanswered ";
const DAY = 24 * 60 * 60 * 1000;
/** How long an entry is kept if nobody settles it. */
const LIFETIME = 3 * DAY;

const entries = shallowReactive(new Map<string, Unanswered>());
onSessionEnd(() => entries.clear());

const merchantCode = () => Global.loginResp?.merchantCode ?? null;

/** The signed-in merchant's entries as last read, the oldest first. `recall` reads them anew. */
export const recalled = <C = unknown>(kind: string, subject?: string) =>
  [...entries.values()]
    .filter((one) => one.merchant === merchantCode() && one.kind === kind && (subject ?? one.subject) === one.subject)
    .sort((one, other) => one.time - other.time) as Unanswered<C>[];

export const isKnown = (kind: string, subject: string) => recalled(kind, subject).length > 0;

/** The signed-in merchant's entries, also those of an earlier start of the app and of its other windows. */
export async function recall<C = unknown>(kind: string, subject?: string) {
  await readStored();
  return recalled<C>(kind, subject);
}

/** Call this before the request goes out, and wait for it. A device that cannot store the entry keeps it until the app is closed. */
export async function remember<C>(
  kind: string,
  subject: string,
  content: C,
  number: string | null = null,
): Promise<Unanswered<C>> {
  const time = Date.now();
  const key = `${PREFIX}${time} ${Math.random()}`;
  const entry = { key, kind, subject, content, number, time, merchant: merchantCode() };
  await store(entry);
  return entry;
}

/** Stores a changed entry in place of the old one: `amend({ ...entry, subject })`. */
export const amend = (entry: Unanswered) => store(entry);

/** Call this once an entry is settled, by proof or by the user's word. */
export async function forget(...settled: Unanswered[]) {
  for (const { key } of settled) entries.delete(key);
  await Promise.all(settled.map(({ key }) => remove(key)));
}

/** When it was sent, for messages: "15:20", on another day "12-25 15:20". */
export function timeOf({ time }: Unanswered) {
  const date = new Date(time);
  const isToday = formatDate(date, "yyyy-MM-dd") === getTodayDate();
  return formatDate(date, isToday ? "HH:mm" : "MM-dd HH:mm");
}

async function store(entry: Unanswered) {
  entries.set(entry.key, entry);
  await Store.write(entry.key, writeJson(entry));
}

const remove = (key: string) => Store.remove(key).catch(() => {}); // what cannot be removed now expires

async function readStored() {
  const stored = await Store.readAll(PREFIX).catch(() => null);
  if (!stored) return;
  for (const key of entries.keys()) if (!stored.has(key)) entries.delete(key);
  for (const [key, text] of stored) {
    const entry = read(text); // another window may have amended it
    const age = Date.now() - (entry?.time ?? 0);
    if (!entry || age > LIFETIME) {
      entries.delete(key);
      await remove(key);
    } else if (age < -DAY) {
      await store({ ...entry, time: Date.now() }); // the clock was set back: the entry's days begin anew
    } else {
      entries.set(key, entry);
    }
  }
}

function read(text: string) {
  try {
    return readJson(text) as Unanswered;
  } catch {
    return null; // damaged
  }
}
