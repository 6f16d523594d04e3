import { dateOf, formatDate } from "#/utils/date_util";
import { cents } from "#/utils/money";
import { dice } from "./dice";
import { type Member, membersIn } from "./members";
import { type Order, setMember } from "./order_record";

/** By order number: whose balance paid, and how many cents of the gift part have not gone back. */
export const payers = new Map<string, { member: Member; given: number }>();
/** What each seeded order took from a balance, in cents. */
export const seededPayments = new WeakMap<Order, { member: Member; paid: number; given: number }>();
const PAY_TYPE = { wechat: 0, balance: 2 };

/** Gives each seeded order that was paid from a balance to a member of its store. A tenth comes from the gift part. */
export function assignPayers(merchantCode: string, day: Date, orders: Order[]) {
  const roll = dice(`payers ${merchantCode} ${formatDate(day, "yyyy-MM-dd")}`);
  const members = membersIn([merchantCode]).filter(({ open_card_time }) => dateOf(open_card_time) < day);
  for (const order of orders.filter(({ pay_type }) => pay_type === PAY_TYPE.balance)) {
    const member = members[Math.floor(roll() * members.length)];
    // A seeded refund could leave more on a card than its seeded balance allows.
    if (!member || order.order_merchant.refund_amt > 0) {
      order.pay_type = PAY_TYPE.wechat;
      continue;
    }
    setMember(order, member);
    const given = Math.round(cents(order.pay_amt) / 10);
    payers.set(order.order_no, { member, given });
    seededPayments.set(order, { member, paid: cents(order.pay_amt) - given, given });
  }
}
