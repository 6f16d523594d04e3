import { confirm } from "#/common/widgets/comm_dialog";
import { Global, loginInfo } from "#/global";
import type { MerchantPag } from "#/model/merchant_paglist_resp";
import type { InstitutionParams, PurchaseFormParams } from "#/router/routes/purchase";
import { PurchaseGoodsManager as cart } from "#/services/purchase/purchase_goods_manager";
import { Observed } from "#/utils/observed";
import { checkParamsExceptGoods } from "./presenter/purchase_record_presenter";

/** The header of a purchase order while it is filled in. */
export class PurchaseHeadState extends Observed {
  readonly head = cart.recordBean;
  deposit: number | null;
  /** The deposit that the order was opened with. */
  private readonly storedDeposit: number | null;
  /** The institution that was chosen last: the other side is chosen among its partners. */
  private groupMemberCode: string;

  constructor(params: PurchaseFormParams) {
    super();
    if (params.isClearGoodsList) cart.clear();
    cart.setPurchaseRecord(params.isEdit ? params : {});
    this.storedDeposit = this.head.earnestMoney;
    this.deposit = this.storedDeposit;
    this.groupMemberCode = Global.isHeadOffice ? "" : (params.merchantCode ?? "");
  }

  /** What the picker of one side is opened with. */
  pickerFor(isSupplier: boolean): InstitutionParams {
    const chosen = isSupplier ? this.head.supplierCode : this.head.merchantCode;
    if (chosen === this.groupMemberCode) this.groupMemberCode = "";
    return { groupMemberCode: this.groupMemberCode, isSupplier };
  }

  async take({ merchantCode, merchantName, merchantType }: MerchantPag, isSupplier: boolean) {
    const { head } = this;
    // Lines that were chosen already carry the units, prices and stocks of the former two institutions.
    const [side, former] = isSupplier ? ["配送机构", head.supplierCode] : ["要货机构", head.merchantCode];
    if (former && former !== merchantCode) {
      const question = `更换${side}后，已选商品将被清空`;
      if (cart.length + cart.failedScans.size > 0 && !(await confirm(question, { okButton: "更换", danger: true })))
        return;
      cart.clear(); // goods that are still being looked up then stay out, too
    }
    this.groupMemberCode = merchantCode ?? "";
    if (!isSupplier) return void Object.assign(head, { merchantCode, merchantName });
    Object.assign(head, { supplierCode: merchantCode, supplierName: merchantName, supplierMerchantType: merchantType });
    if (Global.isHeadOffice) return;
    head.merchantCode = loginInfo().merchantCode;
    head.merchantName = loginInfo().merchantName;
  }

  /** Applies the deposit and checks the header; true if the user can go on to the goods. An empty field keeps a stored deposit. */
  confirm() {
    this.deposit ??= this.storedDeposit;
    this.head.earnestMoney = this.deposit;
    return checkParamsExceptGoods(this.head);
  }
}
