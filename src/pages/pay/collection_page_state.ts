import { passes } from "#/common/form";
import { refuse } from "#/common/refused_digits";
import { loginInfo } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { PayModel } from "#/model/retail_order/pay_model";
import { isHeadOfficeOperator } from "#/services/store_scope";
import { cents } from "#/utils/money";
import { getDoubleByValueStr } from "#/utils/num_util";
import { Observed } from "#/utils/observed";
import { figureOf, isKeyable } from "./keyed_sum";

export type Target = "total" | "unDiscount";

const centsOf = (figure: string) => cents(getDoubleByValueStr(figure));

/** A collection while it is keyed in. */
export class CollectionPageState extends Observed {
  /** Which of the two sums the keypad changes. */
  target: Target = "total";
  private readonly sums = { total: "", unDiscount: "" };
  private store: MerchantList | null = null;
  private remark = "";

  /** The target's sum as it was keyed. */
  get keyed() {
    return this.sums[this.target];
  }
  set keyed(text: string) {
    if (isKeyable(text)) this.sums[this.target] = text;
    else if (/\d$/.test(text)) refuse(text.replace(/.*\+/, ""), { decimals: 2 });
  }

  figure(target: Target) {
    return figureOf(this.sums[target]);
  }
  get canCollect() {
    return centsOf(this.figure("total")) > 0;
  }
  get storeLabel() {
    return isHeadOfficeOperator() ? (this.store?.merchantName ?? "请选择门店") : loginInfo().merchantName;
  }
  get storeCode() {
    return this.store?.merchantCode ?? null;
  }

  /** 全部门店 carries the head office's own code, and is no store to collect for. */
  choose(store: MerchantList) {
    this.store = store.merchantName === "全部门店" ? null : store;
  }

  /** An empty remark leaves the earlier one. */
  takeRemark(text: string | undefined) {
    if (text) this.remark = text;
  }

  /** What is to be collected, or null after a toast of what is wrong. */
  check(): PayModel | null {
    const totalAmount = this.figure("total");
    const unDiscountAmount = this.figure("unDiscount");
    const isGood = passes([
      isHeadOfficeOperator() && !this.store && "请选择门店",
      !this.canCollect && "请输入金额",
      centsOf(unDiscountAmount) > centsOf(totalAmount) && "不参与优惠金额不可超过消费金额",
    ]);
    return isGood
      ? { totalAmount, unDiscountAmount, merchantCode: this.storeCode ?? "", orderRemark: this.remark }
      : null;
  }
}
