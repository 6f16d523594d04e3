/** How an order is paid: the codes of `pay_type` that the checkout sends. */
export const PAY_TYPE = { wechat: 0, alipay: 1, member: 2, cash: 4, unionPay: 5 } as const;

const CODES: [form: RegExp, payType: number][] = [
  [/^(2[5-9]|30).{14}/, PAY_TYPE.alipay],
  [/^1[0-5].{16}/, PAY_TYPE.wechat],
  [/^(18|81)/, PAY_TYPE.member],
  [/^62/, PAY_TYPE.unionPay],
];

/** The pay type of the code that a guest shows; undefined when it is not recognised. */
export const payTypeOf = (code: string) => CODES.find(([form]) => form.test(code))?.[1];
