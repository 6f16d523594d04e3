import { randomInt } from "node:crypto";

/** What the payer does, by the last two digits of the pay code, wherever a payment is taken. Any other ending is paid at once. */
export const ENDINGS = {
  "01": "立即支付成功",
  "02": "余额不足，支付被拒",
  "03": "顾客输入密码，稍后成功",
  "04": "顾客输入密码，随后取消",
  "05": "已扣款，但答复丢失",
  "06": "顾客一直不确认",
};

/** The payer makes up their mind by this query. */
const DECIDING_QUERY = 3;

/** One attempt to pay with a code. `book` is called once, at the moment when the money moves. */
export class Charge {
  status: "paid" | "refused" | "paying" | "cancelled" = "paying";
  /** The response to the payment itself is lost: answer `HANG_UP`. */
  readonly hangsUp: boolean;
  private readonly ending: string;
  private queries = 0;

  constructor(
    code: string,
    private readonly book: () => void,
  ) {
    this.ending = code.slice(-2);
    this.hangsUp = this.ending === "05";
    if (this.ending === "02") this.status = "refused";
    else if (!["03", "04", "06"].includes(this.ending)) this.pay();
  }

  /** Somebody asks how it stands. */
  query() {
    if (this.status === "paying" && ++this.queries >= DECIDING_QUERY) {
      if (this.ending === "03") this.pay();
      if (this.ending === "04") this.status = "cancelled";
    }
    return this.status;
  }

  private pay() {
    this.status = "paid";
    this.book();
  }
}

const PAY_TYPES = [
  [/^1[0-5]/, "WXPAY"],
  [/^(2[5-9]|30)/, "ALIPAY"],
  [/^62/, "UNIONPAY"],
  [/^(81|18)/, "MPAY"],
] as const;

/** Whose wallet a code comes from; undefined: it is no pay code. */
export const payTypeOf = (code: string) => PAY_TYPES.find(([prefix]) => prefix.test(code))?.[1];

/** A code of 18 digits that nobody has used. */
export const newPayCode = (prefix: string, ending: string) =>
  `${prefix}${String(randomInt(1e14)).padStart(14, "0")}${ending}`;
