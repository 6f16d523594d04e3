import { randomBytes } from "node:crypto";
import { daysBefore, formatDate } from "#/utils/date_util";
import { Digits } from "#/utils/json";
import { cents } from "#/utils/money";
import { STORES, type Store } from "./accounts";
import { methodOf, salesIn, sum, totalsOf } from "./trade";

// Where a store's takings go: WeChat payments collect in its fund accounts until they are withdrawn, and those of the other payment
// networks are paid out to its bank the next morning. Money is in cents.

export const COLLECTED = ["wechat"];
export const PAID_OUT = ["alipay", "pos", "qp", "yzf"];

/** What the given pay methods brought in from one day to another, after refunds and fees. */
export const settledIn = (stores: string[], methods: string[], from: Date, to: Date) =>
  cents(totalsOf(salesIn(stores, from, to).filter((sale) => methods.includes(methodOf(sale).key ?? ""))).settleAmt);

export const REVIEW = { pending: 0, approved: 1, rejected: 2 };

export const storeNamed = (code: string) => Object.values(STORES).find(({ merchantCode }) => merchantCode === code)!;

export const cardOf = ({ merchantId, contactName }: Store) => ({
  bankName: "招商银行",
  bankCode: "CMB",
  bankCard: `621483592017${merchantId + 5817}`,
  bankOpenName: contactName,
});

export const newCertification = (merchantCode: string, status: number) => ({
  id: Digits.of(`187326459012730${merchantCode.slice(1)}1`),
  merchantCode,
  type: 0,
  status,
  remark: "",
  withdrawPassword: randomBytes(16).toString("hex"),
  createTime: formatDate(new Date()),
});

const seeded = (store: Store, status: number, region: string, remark = "") => {
  const [bankProvince, bankCity] = region.split(" ");
  return {
    ...newCertification(store.merchantCode, status),
    ...cardOf(store),
    name: store.contactName,
    idCard: "35020319880612003X",
    contactPhone: `1380000${store.merchantId}`,
    bankBranchName: `${bankCity ?? bankProvince}分行营业部`,
    bankProvince,
    bankCity,
    remark,
  };
};

/** By store. The shop has none yet. */
export const CERTIFICATIONS = new Map(
  [
    seeded(STORES.zhongshan, REVIEW.approved, "福建省 厦门市"),
    seeded(STORES.binjiang, REVIEW.pending, "福建省 厦门市"),
    seeded(STORES.campus, REVIEW.rejected, "重庆市", "银行卡号与开户姓名不符"),
  ].map((one) => [one.merchantCode, one]),
);

export interface Withdrawal {
  store: string;
  amount: number;
  time: Date;
  card: ReturnType<typeof cardOf>;
  hasFailed?: boolean;
}

/** Those made since the demo began. */
export const WITHDRAWN: Withdrawal[] = [];

/** Yesterday's and today's takings are still to be settled; those of the six days before can be withdrawn. */
export const pendingOf = (stores: string[]) => settledIn(stores, COLLECTED, daysBefore(1), new Date());
export const withdrawableOf = (stores: string[]) =>
  settledIn(stores, COLLECTED, daysBefore(7), daysBefore(2)) -
  sum(WITHDRAWN, ({ store, amount }) => (stores.includes(store) ? amount : 0));

/** Everything older was withdrawn week by week. One attempt failed, and was repeated the day after. */
function earlierWithdrawals(store: string): Withdrawal[] {
  const at = (days: number) => new Date(daysBefore(days).getTime() + (36_000 + 613 * days) * 1000);
  const weekly = [8, 15, 22, 29, 36].map((days) => ({
    store,
    amount: settledIn([store], COLLECTED, daysBefore(days + 6), daysBefore(days)),
    time: at(days - 2),
    card: cardOf(storeNamed(store)),
  }));
  return [...weekly, { ...weekly[1]!, time: at(14), hasFailed: true }];
}

/** The newest first. */
export const withdrawalsOf = (stores: string[]) =>
  [...WITHDRAWN.filter(({ store }) => stores.includes(store)), ...stores.flatMap(earlierWithdrawals)].sort(
    (a, b) => b.time.getTime() - a.time.getTime(),
  );
