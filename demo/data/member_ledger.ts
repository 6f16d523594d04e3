import { dateOf, daysBefore, formatDate } from "#/utils/date_util";
import { cents, fromCents } from "#/utils/money";
import { dice } from "./dice";
import { employeesOf } from "./employees";
import { MEMBERS, type Member } from "./members";

// Every member's money and points, entry by entry. A member's past is made up when it is first needed, so that it adds up to the
// balance and the points that the seed gives them.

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

/** About every ten days a recharge that is then used up; the last one leaves the present balance. */
function pastMoney(member: Member): MoneyEntry[] {
  const roll = dice(`money ${member.member_id}`);
  const days = (Date.now() - dateOf(member.open_card_time).getTime()) / 86_400_000;
  const amounts: [paid: number, given: number][] = [];
  for (let round = Math.floor(days / 10); round > 0; round--) {
    const tier = TIERS[Math.floor(roll() ** 2 * TIERS.length)]!;
    const [paid, given] = [cents(tier.rechargeMoney), cents(tier.giveBalance)];
    const first = Math.round((paid * (0.3 + 0.5 * roll())) / 10) * 10;
    amounts.push([paid, given], [-first, 0], [first - paid, -given]);
  }
  const left = cents(member.member_balance.trade_balance);
  const last = Math.ceil(left / 10_000) * 10_000;
  if (last > 0) amounts.push([last, cents(member.member_balance.gift_balance)]);
  if (last > left) amounts.push([left - last, 0]);

  const place = MEMBERS.indexOf(member);
  const times = timesOf(member, amounts.length, place % 8, roll);
  return amounts.map(([paid, given], i) => ({
    member,
    merchantCode: member.merchant_code,
    outTradeNo: `${formatDate(times[i]!, "yyyyMMddHHmmss")}9${100 + place}${100 + i}`,
    payType: paid < 0 ? "MPAY" : ["WXPAY", "WXPAY", "ALIPAY", "CASH"][Math.floor(roll() * 4)]!,
    paid,
    given,
    time: times[i]!,
  }));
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

/** A member's entries, the oldest first. */
export const moneyOf = ledger(pastMoney);
export const pointsOf = ledger(pastPoints);

function book(member: Member, entry: Omit<MoneyEntry, "member" | "time">) {
  moneyOf(member).push({ ...entry, member, time: new Date() });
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

/** By order number: whose balance paid, and how many cents of the gift part have not gone back. */
const payers = new Map<string, { member: Member; given: number }>();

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

/** The recharges that a store took on a day, the newest first. */
export function rechargesOfDay(merchantCode: string, day: Date): MoneyEntry[] {
  const [from, to] = [daysBefore(0, day).getTime(), daysBefore(-1, day).getTime()];
  const isWanted = (entry: MoneyEntry) =>
    entry.merchantCode === merchantCode &&
    isRecharge(entry) &&
    entry.time.getTime() >= from &&
    entry.time.getTime() < to;
  return MEMBERS.flatMap((member) => moneyOf(member).filter(isWanted)).sort((a, b) => Number(b.time) - Number(a.time));
}
