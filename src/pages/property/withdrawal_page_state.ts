import { submitter } from "#/common/form";
import { Loaded } from "#/common/loaded";
import { balancesOf } from "#/model/property/property";
import { tellUnknown, unlessFailed } from "#/services/lost_answer";
import { refundOnce } from "#/services/refund_once";
import { storeOrOwn } from "#/services/store_scope";
import { amountText, isAmount } from "#/utils/money";
import { getDoubleByValueStr } from "#/utils/num_util";
import { Observed } from "#/utils/observed";
import * as Presenter from "./property_presenter";

export class WithdrawalPageState extends Observed {
  /** Sent exactly as typed. */
  amount = "";
  readonly certification = new Loaded(() => Presenter.settleAccreditation(this.store));

  constructor(
    private readonly store: Presenter.Store,
    private withdrawable: number,
  ) {
    super();
  }

  /** The most that can be withdrawn, with two decimals. */
  get maximum() {
    return amountText(this.withdrawable);
  }

  /** Other tills withdraw too. If the balance cannot be read the last one stands, since the backend checks it anyway. */
  async readBalance() {
    const accounts = await unlessFailed(Presenter.getProperty(this.store));
    if (accounts) this.withdrawable = balancesOf(accounts).withdrawable;
  }

  /**
   * What the card form opens with; null while the certification cannot be read. A blank form in its place could replace an approved
   * account.
   */
  async recordForForm() {
    const record = this.certification.value ?? (await this.certification.load());
    return record?.withoutPassword() ?? null;
  }

  /** Gives what the page closes with, or undefined when it stays. */
  readonly submit = submitter(
    () => [
      !this.certification.value?.isApproved && "请完善到账账户",
      this.amount === "" && "提现金额不能为空",
      getDoubleByValueStr(this.amount) > getDoubleByValueStr(this.maximum) && "提现金额不能大于最大提金额",
      getDoubleByValueStr(this.amount) <= 0 && "提现金额不能小于0",
      !isAmount(this.amount) && "请输入正确的提现金额",
    ],
    () => this.send(),
  );

  private async send() {
    const { store, amount } = this;
    const password = this.certification.value?.withdrawPassword ?? "";
    const { state } = await refundOnce({
      what: "提现",
      subject: `withdrawal ${storeOrOwn(store)}`,
      content: amount,
      send: () => Presenter.withdrawal(store, amount, password),
      tellsUnknown: true,
    });
    if (state === "unknown") await tellUnknown("提现", "可能已经成功，请先核对提现记录，不要重复提现。");
    if (state === "done" || state === "unknown") return state;
    await this.readBalance();
    return undefined;
  }
}
