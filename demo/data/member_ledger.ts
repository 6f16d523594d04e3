import { dateOf, daysBefore, formatDate } from "#/utils/date_util";
import { cents, fromCents } from "#/utils/money";
import { dice } from "./dice";
import { employeesOf } from "./employees";
import { MEMBERS, type Member } from "./members";
import { timeOf } from "./order_record";
import { DAYS, ordersOfDay } from "./orders";
import { payers, seededPayments } from "./payers";

// Every member's money and points, entry by entry. A member's past is made up when it is first needed, so that it adds up to the
// balance and the points that the seed gives them. For as long as orders are remembered, their payments are those orders.

/** A recharge, a payment from the balance (with negative amounts) or its refund. Amounts are in cents. */
export interface MoneyEntry {
  member: Member;
  merchantCode: string;
  outTradeNo: string;
  /** As the open API names it: "WXPAY", "ALIPAY", "CASH"; "MPAY" for a payment from the balance and its refund. */
  payType: string;
  paid: number;
  given: number;
  time: Date;
}
type Balance = Pick<MoneyEntry, "paid" | "given">;
type Source = Pick<MoneyEntry, "merchantCode" | "outTradeNo">;

export interface PointEntry {
  /** Negative: taken away. */
  change: number;
  /** The open API's `increaseType`. */
  reason: number;
  time: Date;
  shopName: string;
  operatorName: string | null;
  remark?: string | undefined;
}
export const POINT_REASON = { recharge: 0, purchase: 1, newCard: 3, byHand: 7, redeemed: 8, birthday: 16, checkIn: 20 };

/** What is given on top of a recharge, in yuan. */
export const TIERS = [
  { rechargeMoney: 100, giveBalance: 10 },
  { rechargeMoney: 200, giveBalance: 30 },
  { rechargeMoney: 500, giveBalance: 100 },
];

const isRecharge = ({ payType }: MoneyEntry) => payType !== "MPAY";
const isPurchase = ({ paid, given }: MoneyEntry) => paid + given < 0;

/** Times for so many entries between the opening of a card and now, the oldest first. The last lies `rest` days back. */
function timesOf(member: Member, count: number, rest: number, roll: () => number) {
  const from = dateOf(member.open_card_time).getTime();
  const to = Math.max(from, Math.min(Date.now(), daysBefore(rest - 1).getTime() - 1));
  const inOpeningHours = (time: number) => {
    const day = daysBefore(0, new Date(time)).getTime();
    const wanted = day + (10 + 11 * roll()) * 3_600_000;
    const first = Math.max(from, day);
    return wanted >= from && wanted <= to ? wanted : first + (Math.min(to, day + 86_399_000) - first) * roll();
  };
  return Array.from({ length: count }, (_, i) => inOpeningHours(from + ((to - from) * (i + 1)) / count))
    .sort((a, b) => a - b)
    .map((time) => new Date(time));
}

const balanceOf = ({ member_balance }: Member): Balance => ({
  paid: cents(member_balance.trade_balance),
  given: cents(member_balance.gift_balance),
});
const SEEDED = new Map(MEMBERS.map((member) => [member, balanceOf(member)]));

/** A seeded entry that belongs to no order. `i` keeps the numbers of one member's entries apart. */
const entryOf = (member: Member, { paid, given }: Balance, time: Date, i: number): MoneyEntry => ({
  member,
  merchantCode: member.merchant_code,
  outTradeNo: `${formatDate(time, "yyyyMMddHHmmss")}9${100 + MEMBERS.indexOf(member)}${100 + i}`,
  payType: paid < 0 ? "MPAY" : ["WXPAY", "WXPAY", "ALIPAY", "CASH"][Math.floor(time.getTime() / 1000) % 4]!,
  paid,
  given,
  time,
});

/** A member's history as far as it has been worked backwards from the seeded balance. */
interface Recent {
  /** The next day to work through. */
  day: Date;
  /** The balance at the end of that day. */
  balance: Balance;
  /** The newest first. */
  entries: MoneyEntry[];
}
const STARTED = new Date();
const firstRemembered = () => daysBefore(DAYS - 1, STARTED);
const recents = new Map<Member, Recent>();

/** Works back to a day, and no further: the member's orders, and a recharge whenever they have spent a tier's worth. */
function recentOf(member: Member, since: Date): Recent {
  const seeded = SEEDED.get(member)!;
  const recent = recents.get(member) ?? { day: daysBefore(0, STARTED), balance: { ...seeded }, entries: [] };
  recents.set(member, recent);
  const { balance, entries } = recent;
  const undo = (entry: MoneyEntry) => {
    entries.push(entry);
    balance.paid -= entry.paid;
    balance.given -= entry.given;
  };
  const opened = dateOf(member.open_card_time);
  for (; recent.day >= since && recent.day >= firstRemembered(); recent.day = daysBefore(1, recent.day)) {
    for (const order of ordersOfDay(member.merchant_code, recent.day) ?? []) {
      const payment = seededPayments.get(order);
      if (payment?.member !== member) continue;
      const time = dateOf(timeOf(order));
      const source = { merchantCode: order.merchant_code, outTradeNo: order.order_no };
      undo({ member, ...source, payType: "MPAY", paid: -payment.paid, given: -payment.given, time });
      const tier = TIERS.map((one) => ({ paid: cents(one.rechargeMoney), given: cents(one.giveBalance) }))
        .filter(({ paid, given }) => paid <= balance.paid - seeded.paid && given <= balance.given - seeded.given)
        .pop();
      if (tier) undo(entryOf(member, tier, time, entries.length));
    }
    if (opened >= recent.day && balance.paid > 0) undo(entryOf(member, balance, opened, entries.length));
  }
  return recent;
}

/** Before the remembered orders: about every ten days a recharge that is then used up; the last leaves what the orders start from. */
function earlyMoney(member: Member): MoneyEntry[] {
  const { balance } = recentOf(member, firstRemembered());
  const roll = dice(`money ${member.member_id}`);
  const days = (firstRemembered().getTime() - dateOf(member.open_card_time).getTime()) / 86_400_000;
  const amounts: [paid: number, given: number][] = [];
  for (let round = Math.floor(days / 10); round > 0; round--) {
    const tier = TIERS[Math.floor(roll() ** 2 * TIERS.length)]!;
    const [paid, given] = [cents(tier.rechargeMoney), cents(tier.giveBalance)];
    const first = Math.round((paid * (0.3 + 0.5 * roll())) / 10) * 10;
    amounts.push([paid, given], [-first, 0], [first - paid, -given]);
  }
  const last = Math.ceil(balance.paid / 10_000) * 10_000;
  if (last > 0) amounts.push([last, balance.given]);
  if (last > balance.paid) amounts.push([balance.paid - last, 0]);

  const times = timesOf(member, amounts.length, DAYS + (MEMBERS.indexOf(member) % 8), roll);
  return amounts.map(([paid, given], i) => entryOf(member, { paid, given }, times[i]!, i));
}

function pastPoints(member: Member): PointEntry[] {
  const roll = dice(`points ${member.member_id}`);
  const { purchase, recharge, redeemed, checkIn, birthday, newCard, byHand } = POINT_REASON;
  const usual = [purchase, recharge, purchase, checkIn, redeemed, purchase, birthday, byHand];
  const count = member === MEMBERS[0] ? 45 : 3 + Math.floor(roll() * 6);
  const later = Array.from({ length: count - 1 }, (_, i) => {
    const reason = usual[i % usual.length]!;
    return { reason, change: reason === redeemed ? -50 : 5 + Math.floor(roll() * 30) };
  });
  const first = { reason: newCard, change: later.reduce((left, { change }) => left - change, member.point) };
  const times = [dateOf(member.open_card_time), ...timesOf(member, count - 1, 1, roll)];
  const manager = employeesOf(member.merchant_code)[0]?.employee_name ?? null;
  return [first, ...later].map((entry, i) => ({
    ...entry,
    time: times[i]!,
    shopName: member.merchant_name,
    operatorName: entry.reason === byHand ? manager : null,
  }));
}

function ledger<T>(past: (member: Member) => T[]) {
  const entries = new Map<Member, T[]>();
  return (member: Member) => {
    if (!entries.has(member)) entries.set(member, past(member));
    return entries.get(member)!;
  };
}

const earlyOf = ledger(earlyMoney);
/** What was booked since the demo began. */
const bookedOf = ledger<MoneyEntry>(() => []);

/** A member's entries, the oldest first. With `since`, those before that day may be missing. */
export const moneyOf = (member: Member, since = new Date(0)) => [
  ...(since < firstRemembered() ? earlyOf(member) : []),
  ...[...recentOf(member, since).entries].reverse(),
  ...bookedOf(member),
];
export const pointsOf = ledger(pastPoints);

function book(member: Member, entry: Omit<MoneyEntry, "member" | "time">) {
  bookedOf(member).push({ ...entry, member, time: new Date() });
  const paid = cents(member.member_balance.trade_balance) + entry.paid;
  const given = cents(member.member_balance.gift_balance) + entry.given;
  member.member_balance = {
    total_balance: fromCents(paid + given),
    trade_balance: fromCents(paid),
    gift_balance: fromCents(given),
  };
}

/** Adds an amount (in yuan) to a balance, with the gift of the highest tier that it reaches. */
export function recharge(member: Member, amount: number, payType: string, { merchantCode, outTradeNo }: Source) {
  const tier = TIERS.filter(({ rechargeMoney }) => rechargeMoney <= amount).pop();
  book(member, { merchantCode, outTradeNo, payType, paid: cents(amount), given: cents(tier?.giveBalance) });
}

/** Takes a price (in yuan) from a balance, the gift part last. False when the balance is too low. */
export function spend(member: Member, price: number, { merchantCode, outTradeNo }: Source) {
  const { total_balance, trade_balance } = member.member_balance;
  if (cents(total_balance) < cents(price)) return false;
  const paid = Math.min(cents(price), cents(trade_balance));
  book(member, { merchantCode, outTradeNo, payType: "MPAY", paid: -paid, given: paid - cents(price) });
  payers.set(outTradeNo, { member, given: cents(price) - paid });
  return true;
}

/** Returns an amount (in yuan) to the balance that `spend` took it from, the gift part first. Other orders change no balance. */
export function giveBack(amount: number, { merchantCode, outTradeNo }: Source) {
  const payer = payers.get(outTradeNo);
  if (!payer) return;
  const given = Math.min(cents(amount), payer.given);
  payer.given -= given;
  book(payer.member, { merchantCode, outTradeNo, payType: "MPAY", paid: cents(amount) - given, given });
}

/** False when the member has too few points. */
export function changePoints(member: Member, entry: Omit<PointEntry, "time">) {
  if (member.point + entry.change < 0) return false;
  pointsOf(member).push({ ...entry, time: new Date() });
  member.point += entry.change;
  return true;
}

/** What a member has recharged and what they have paid from the balance, the oldest first. */
export const rechargesOf = (member: Member) => moneyOf(member).filter(isRecharge);
export const purchasesOf = (member: Member) => moneyOf(member).filter(isPurchase);

/** A member's last purchase, with its amount in cents: from the balance, or today in their own store by any other means. */
export function lastPurchaseOf(member: Member) {
  const stored = purchasesOf(member).at(-1);
  const order = ordersOfDay(member.merchant_code, new Date())?.find(
    ({ pay_status, order_member }) => pay_status === 1 && order_member?.member_id === member.member_id,
  );
  const time = order && dateOf(timeOf(order));
  if (time && (!stored || time > stored.time))
    return { time, merchantCode: order.merchant_code, amount: cents(order.pay_amt) };
  return stored && { time: stored.time, merchantCode: stored.merchantCode, amount: -stored.paid - stored.given };
}

/** The recharges that a store took on a day, the newest first. */
export function rechargesOfDay(merchantCode: string, day: Date): MoneyEntry[] {
  const [from, to] = [daysBefore(0, day).getTime(), daysBefore(-1, day).getTime()];
  const isWanted = (entry: MoneyEntry) =>
    entry.merchantCode === merchantCode &&
    isRecharge(entry) &&
    entry.time.getTime() >= from &&
    entry.time.getTime() < to;
  // Seeded recharges are made where the card was opened, so other stores' histories are not needed.
  const entriesOf = (member: Member) =>
    member.merchant_code === merchantCode ? moneyOf(member, new Date(from)) : bookedOf(member);
  return MEMBERS.flatMap((member) => entriesOf(member).filter(isWanted)).sort(
    (a, b) => Number(b.time) - Number(a.time),
  );
}
