import { submitter } from "#/common/form";
import { loginInfo } from "#/global";
import type { FranchiseBean } from "#/model/franchise/franchise_fee";
import type { Id } from "#/model/record";
import { type Outcome, sendOrLookUp, tellUnknown } from "#/services/lost_answer";
import { isSalesman } from "#/services/store_scope";
import { sumOf } from "#/utils/money";
import { Observed } from "#/utils/observed";
import { saveShopManageFee } from "./presenter/franchise_presenter";

/** In yuan. It is charged even when there is no introducer. */
export const COMMISSION = 1580;
export const MANAGEMENT_FEE = 400;
const LEAST_PURCHASE = 2000;

const ADVICE = "订单可能已经创建，请先在管理费列表中核对。";

type Merchant = { merchantCode: string | null; merchantName: string | null };

export class FranchiseCreateState extends Observed {
  /** A salesman raises fees in their own name only. */
  readonly isSalesmanFixed = isSalesman();
  salesman: { operatorId: Id; operatorName: string | null } | null = this.isSalesmanFixed ? loginInfo() : null;
  institution: Merchant | null = null;
  introducer: Merchant | null = null;
  purchaseAmount: number | null = null;

  get totalAmount() {
    return sumOf([this.purchaseAmount, COMMISSION, MANAGEMENT_FEE], (amount) => amount);
  }

  /** Gives the saved order, ready to be paid. */
  readonly save = submitter(
    () => [
      (this.purchaseAmount ?? 0) < LEAST_PURCHASE && "货款金额不能小于2000",
      !this.institution?.merchantCode && "请选择机构",
    ],
    () => this.send(),
  );

  private async send(): Promise<Outcome<FranchiseBean>> {
    const { totalAmount } = this;
    const merchantCode = this.institution?.merchantCode ?? null;
    const fee = {
      merchantCode,
      operatorId: this.salesman?.operatorId,
      partnerMerchantCode: this.introducer?.merchantCode,
      partnerCommission: COMMISSION,
      superManageAmount: MANAGEMENT_FEE,
      purchaseAmount: this.purchaseAmount,
      totalAmount,
    };
    const saved = await sendOrLookUp({
      what: "下单",
      advice: ADVICE,
      once: { name: "下单", subject: `new fee for ${merchantCode}`, content: fee },
      send: () => saveShopManageFee(fee),
    });
    if (saved.state !== "done") return saved;
    const orderNo = saved.value.result?.orderNo;
    if (orderNo) return { state: "done", value: { orderNo, merchantCode, totalAmount } };
    void tellUnknown("下单", ADVICE);
    return { state: "unknown" };
  }
}
