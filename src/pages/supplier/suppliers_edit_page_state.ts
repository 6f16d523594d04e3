import * as Requests from "#/api/network/requests/supplier";
import { isSuccess, ONLY_SUCCESS, toastEitherWay } from "#/common/base/base_presenter";
import { Loaded } from "#/common/loaded";
import { loginInfo } from "#/global";
import type { Id } from "#/model/record";
import { SupplierDetail } from "#/model/supplier/supplier";
import { getSettleType, SETTLEMENTS } from "#/services/common_util";
import { mayBeDone, sendOrLookUp } from "#/services/lost_answer";

const formOf = ({ toJson, invoiceDay, settleType, ...texts }: SupplierDetail) => ({
  ...texts,
  invoiceDay: String(invoiceDay ?? ""),
  /** null: none was ever chosen, and none is sent. */
  settlement: null as string | null,
});
export type SupplierForm = ReturnType<typeof formOf>;

export class SuppliersEditState {
  readonly form = new Loaded(() => this.load());

  /** `supplierId` is null for a new supplier. */
  constructor(private readonly supplierId: Id) {}

  private async load(): Promise<SupplierForm | null> {
    const { supplierId } = this;
    if (supplierId === null) return formOf(new SupplierDetail());
    const reply = await Requests.requestSupplierGet({ appId: loginInfo().appId, supplierId });
    if (!isSuccess(reply, ONLY_SUCCESS) || !reply.result) return null;
    return { ...formOf(reply.result), settlement: SETTLEMENTS[reply.result.settleType ?? -1] ?? "" };
  }

  /** False while the sheet should stay: the backend refused, or there is nothing to save. */
  async save() {
    if (!this.form.value) return false;
    const { settlement, ...texts } = this.form.value;
    const { appId, merchantCode } = loginInfo();
    const settleType = settlement === null ? null : getSettleType(settlement);
    const params = { appId, merchantCode, supplierId: this.supplierId, ...texts, status: 0, settleType };
    const { state } = await sendOrLookUp({
      what: "保存",
      advice: "供应商可能已经保存，请先到列表中核对。",
      send: async () => toastEitherWay(await Requests.requestSaveSupplier(params), ONLY_SUCCESS),
    });
    return state === "done";
  }

  remove() {
    const params = { appId: loginInfo().appId, supplierId: this.supplierId };
    return mayBeDone("删除", async () => toastEitherWay(await Requests.requestDelSupplier(params), ONLY_SUCCESS));
  }
}
