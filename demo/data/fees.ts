import { dateOf, formatDate } from "#/utils/date_util";
import { sumOf } from "#/utils/money";
import { Charge, payTypeOf } from "./pay_codes";
import { timeAgo, timeText } from "./stock";

export const FEE = { unpaid: 0, paying: 1, paid: 2, cancelled: 3 };

interface Draft {
  superMerchantCode: string;
  merchantCode: string;
  partnerMerchantCode?: string;
  operatorId?: number;
  partnerCommission: number;
  superManageAmount: number;
  purchaseAmount: number;
}

export interface Fee extends Draft {
  id: number;
  orderNo: string;
  totalAmount: number;
  payStatus: number;
  createTime: string;
  payChannel?: number;
  payTime?: string;
  finishTime?: string;
  payOrderNo?: string;
}

/** The newest first. */
export const FEES: Fee[] = [];

/** The latest attempt to pay each fee. */
export const charges = new Map<Fee, Charge>();

export const totalOf = (draft: Draft) =>
  sumOf([draft.purchaseAmount, draft.partnerCommission, draft.superManageAmount], (amount) => amount);

export function addFee(draft: Draft, time = new Date()) {
  const id = FEES.length + 1;
  const orderNo = `GL${formatDate(time, "yyyyMMddHHmm")}${String(id).padStart(3, "0")}`;
  const fee: Fee = {
    ...draft,
    id,
    orderNo,
    totalAmount: totalOf(draft),
    payStatus: FEE.unpaid,
    createTime: timeText(time),
  };
  FEES.unshift(fee);
  return fee;
}

const CHANNELS: Record<string, number> = { WXPAY: 1, ALIPAY: 2 };

export function chargeFee(fee: Fee, code: string, when = () => new Date()) {
  fee.payStatus = FEE.paying;
  const charge = new Charge(code, () => {
    fee.payStatus = FEE.paid;
    fee.payChannel = CHANNELS[payTypeOf(code) ?? ""] ?? 0;
    fee.payTime = fee.finishTime = timeText(when());
    fee.payOrderNo = `4200${formatDate(when(), "yyyyMMddHHmmss")}${String(fee.id).padStart(6, "0")}`;
  });
  if (charge.status === "refused") fee.payStatus = FEE.unpaid;
  charges.set(fee, charge);
  return charge;
}

const SEED: [daysAgo: number, store: string, introducer: string | undefined, purchase: number, status: number][] = [
  [45, "S002", "S001", 8000, FEE.paid],
  [26, "S003", "S002", 12000, FEE.paid],
  [18, "S001", undefined, 3600.5, FEE.paid],
  [9, "S002", "S001", 5000, FEE.cancelled],
  [6, "S002", "S001", 5200, FEE.paid],
  [1, "S003", "S002", 2680, FEE.paying],
  [0, "S001", "S002", 2000, FEE.unpaid],
];
for (const [days, merchantCode, partnerMerchantCode, purchaseAmount, status] of SEED) {
  const time = dateOf(timeAgo(days, 0.4));
  const amounts = { partnerCommission: 1580, superManageAmount: 400, purchaseAmount };
  const fee = addFee({ superMerchantCode: "H001", merchantCode, partnerMerchantCode, operatorId: 1, ...amounts }, time);
  if (status === FEE.paid) chargeFee(fee, days % 4 ? "1301" : "2801", () => time);
  if (status === FEE.paying) {
    // The payer has confirmed since: the next query finds it paid.
    const charge = chargeFee(fee, "1303");
    charge.query();
    charge.query();
  }
  fee.payStatus = status;
}
