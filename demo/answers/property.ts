import BANKS from "#/resource/bank_list.json";
import { daysBefore, formatDate, localDate } from "#/utils/date_util";
import { Digits } from "#/utils/json";
import { cents } from "#/utils/money";
import { type Answers, failed, pageOf, type Question, success } from "../answer";
import { storeOf, storesOf } from "../data/accounts";
import {
  CERTIFICATIONS,
  COLLECTED,
  cardOf,
  newCertification,
  PAID_OUT,
  pendingOf,
  REVIEW,
  settledIn,
  storeNamed,
  WITHDRAWN,
  type Withdrawal,
  withdrawableOf,
  withdrawalsOf,
} from "../data/property";
import { daysOf, yuan } from "../data/trade";

const UNKNOWN = "门店不存在";
const HOUR = 3_600_000;
/** How long the bank takes over a withdrawal. */
const TRANSFER = 60_000;
const FORM = [
  "name",
  "contactPhone",
  "idCard",
  "bankOpenName",
  "bankProvince",
  "bankName",
  "bankCode",
  "bankBranchName",
  "bankCard",
] as const;

type Params = Question["params"];

/** The head office sees the sums and records of all its stores. */
const forStores =
  (answer: (stores: string[], params: Params) => unknown) =>
  ({ account, params }: Question) => {
    const stores = storesOf(account, params.merchantCode);
    return stores ? answer(stores, params) : failed(UNKNOWN);
  };

const paged = <T>(all: T[], { pageNumber, pageSize }: Params) =>
  pageOf(all, { page: Number(pageNumber), limit: Number(pageSize) }).rows;

function withdrawalRow({ store, amount, time, card, hasFailed }: Withdrawal) {
  const arrival = new Date(time.getTime() + TRANSFER);
  const status = hasFailed ? 2 : arrival <= new Date() ? 1 : 0;
  return {
    id: Digits.of(`${time.getTime()}${store.slice(1)}001`),
    merchantCode: store,
    bankCard: card.bankCard,
    bankCode: card.bankCode,
    bankName: card.bankName,
    bankCity: null,
    payeeName: card.bankOpenName,
    phone: storeNamed(store).telephone,
    handleStatus: status === 0 ? 0 : 1,
    auditStatus: 1,
    withdrawType: 0,
    orderNo: `TX${formatDate(time, "yyyyMMddHHmmssSSS")}${store.slice(1)}`,
    withdrawAmount: yuan(amount),
    withdrawStatus: status,
    storeCreditAmount: 0,
    storeCreditStatus: 0,
    coreCreditAmount: 0,
    coreCreditStatus: 0,
    withdrawDeductAmount: 0,
    memberWithdrawAmount: 0,
    withdrawDate: status === 1 ? formatDate(arrival) : null,
    createTime: formatDate(time),
    auditDate: formatDate(time),
    thirdWithdrawAmount: yuan(amount),
  };
}

function bill(stores: string[], monthsAgo: number) {
  const now = new Date();
  const first = new Date(now.getFullYear(), now.getMonth() - monthsAgo, 1);
  const last = new Date(first.getFullYear(), first.getMonth() + 1, 0);
  const total = yuan(settledIn(stores, [...COLLECTED, ...PAID_OUT], first, last));
  const isOpen = monthsAgo === 0;
  return {
    settleBillId: Digits.of(`1873264590127${formatDate(first, "yyyyMM")}`),
    settleBillNo: `JS${formatDate(first, "yyyyMM")}${stores[0]}`,
    startDate: formatDate(first),
    endDate: formatDate(last, "yyyy-MM-dd 23:59:59"),
    totalAmount: total,
    billStatus: isOpen ? 0 : 1,
    goodsAmount: 0,
    oweGoodsAmount: 0,
    rcGoodsAmount: 0,
    billSettleAmount: total,
    billWsSuccAmount: isOpen ? 0 : total,
  };
}

/** The payout of a day, for the takings of the day before; none without takings. */
function payout(store: string, day: Date) {
  const amount = settledIn([store], PAID_OUT, daysBefore(1, day), daysBefore(1, day));
  if (amount <= 0) return [];
  const time = new Date(day.getTime() + 9.5 * HOUR);
  const hasFailed = day.toDateString() === daysBefore(3).toDateString();
  const { bankOpenName, bankCard } = cardOf(storeNamed(store));
  return {
    orderNo: `DK${formatDate(time, "yyyyMMddHHmmss")}${store.slice(1)}`,
    amount: yuan(amount).toFixed(2),
    settlementTime: formatDate(time),
    status: hasFailed ? "2" : time > new Date() ? "0" : "1",
    failedReason: hasFailed ? "收款银行系统维护，款项将另行补发" : undefined,
    settlementName: bankOpenName,
    settlementBankNo: bankCard,
  };
}

export default {
  /** The third account holds the deposit. */
  "open settle/account": forStores((stores) =>
    success({
      list: [pendingOf(stores), withdrawableOf(stores), 200_000 * stores.length].map((balance, accountType) => ({
        accountType,
        accountStatus: 1,
        createTime: "2024-03-01 10:00:00",
        availableBalance: yuan(balance),
        freezenBalance: 0,
        totalBalance: yuan(balance),
      })),
    }),
  ),

  "open settle/accreditation": ({ account, params }) => {
    const result = CERTIFICATIONS.get(storeOf(account, params.merchantCode) ?? "");
    return result ? success({ result }) : failed("尚未提交认证信息");
  },

  "open settle/accreditationSave": ({ account, params }) => {
    const store = storeOf(account, params.merchantCode);
    if (!store) return failed(UNKNOWN);
    if (store === account.appId) return failed("资金属于各门店，请先选择门店");
    if (params.type !== "0" || FORM.some((key) => !params[key])) return failed("认证信息不完整");
    if (!BANKS.some(({ value }) => value === params.bankCode)) return failed("暂不支持该银行");
    const form = Object.fromEntries(FORM.map((key) => [key, params[key]])) as Record<(typeof FORM)[number], string>;
    const bankCity = CERTIFICATIONS.get(store)?.bankCity;
    CERTIFICATIONS.set(store, { ...newCertification(store, REVIEW.pending), ...form, bankCity });
    return success({ msg: "提交成功" });
  },

  "open settle/withdraw/submit": ({ account, params }) => {
    const store = storeOf(account, params.merchantCode) ?? "";
    const card = CERTIFICATIONS.get(store);
    if (card?.status !== REVIEW.approved) return failed("到账账户尚未通过审核");
    if (params.withdrawPassword !== card.withdrawPassword) return failed("提现密码错误");
    if (params.withdrawType !== "0") return failed("提现类型不正确");
    if (!/^\d*\.?\d{0,2}$/.test(params.withdrawAmount ?? "")) return failed("提现金额最多两位小数");
    const amount = cents(Number(params.withdrawAmount));
    if (!(amount > 0)) return failed("提现金额不正确");
    if (amount > withdrawableOf([store])) return failed("可提现余额不足");
    WITHDRAWN.push({ store, amount, time: new Date(), card });
    return success({ msg: "提现申请已提交" });
  },

  "open settle/withdraw": forStores((stores, params) =>
    success({ list: paged(withdrawalsOf(stores), params).map(withdrawalRow) }),
  ),

  "open settle/bills": forStores((stores, params) =>
    success({ bills: paged([0, 1, 2, 3, 4, 5], params).map((monthsAgo) => bill(stores, monthsAgo)) }),
  ),

  "open settlement/query": forStores((stores, params) => {
    const [from, to] = [localDate(params.startSettlementDate ?? ""), localDate(params.endSettlementDate ?? "")];
    if (!from || !to) return failed("查询日期不正确");
    const settlementInfos = daysOf(from, to).flatMap((day) => stores.flatMap((store) => payout(store, day)));
    return success({ count: String(settlementInfos.length), settlementInfos });
  }),
} satisfies Answers;
