// What each place of the app calls the payment methods. A new method gets a column in every row. The reports and the page of a shift
// name theirs beside their figures, and `services/order_meal/pay_code.ts` has the codes that guests show.

type Names = readonly [
  wechat: string | null,
  alipay: string | null,
  member: string | null,
  bank: string | null,
  cash: string | null,
  unionPay: string | null,
  bestPay: string | null,
  mixed: string | null,
];

/** The position in a row is the `pay_type` of catering orders and of pushes. null: the place has no name for the method. */
export const PAY_NAMES = {
  // Catering orders
  order: ["微信支付", "支付宝", "会员支付", "银行卡", "现金支付", "云闪付", "翼支付", "组合支付"],
  orderFilter: ["微信", "支付宝", "会员", "银行卡", "现金", "云闪付", "翼支付", "组合支付"],
  partOfMixed: ["微信", "支付宝", "会员卡", "银行卡", "现金", "云闪付", "翼支付", null],
  checkoutResult: ["微信", "支付宝", "会员", "银行卡", "现金", "云闪付", "翼支付", "组合"],
  // Spoken: a payment that arrives by push, and one that was collected on this device
  pushed: ["微信", "支付宝", "会员卡", "银行卡", "现金", "云闪付", "翼支付", "组合支付"],
  collected: ["微信", "支付宝", "会员卡", "银行卡", "现金", "云闪付", null, null],
  // Retail orders, the mall's tickets, and the orders of the unattended store
  retailOrder: ["微信", "支付宝", "会员余额", "POS", "现金", "云闪付", "翼支付", null],
  retailFilter: ["微信", "支付宝", "会员", "POS", "现金", "云闪付", "翼支付", null],
  mallTicket: ["微信支付", "支付宝支付", "会员支付", null, null, null, null, null],
  unattended: ["微信支付", "支付宝支付", "会员支付", "pos支付", "现金支付", null, null, null],
} as const satisfies Record<string, Names>;

/** The `payType` of retail orders, for the same columns. */
const CODES: Names = ["WXPAY", "ALIPAY", "MPAY", "BANK", "CASH", "UNIONPAY", "BESTPAY", null];

/** The name for the `payType` of a retail order; "" where the place has none. */
export const payName = (place: keyof typeof PAY_NAMES, code: string | null) =>
  PAY_NAMES[place][CODES.indexOf(code ?? "")] ?? "";
