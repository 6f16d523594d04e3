import * as Requests from "#/api/network/requests/supplier";
import { isSuccess, ONLY_SUCCESS, okOrToast, toastEitherWay } from "#/common/base/base_presenter";
import { Loaded } from "#/common/loaded";
import { loginInfo } from "#/global";
import type { Id } from "#/model/record";
import { SupplierDetail } from "#/model/supplier/supplier";
import { getSettleType, SETTLEMENTS } from "#/services/common_util";
import { keepsEmptied } from "#/services/kept_texts";
import { mayBeDone, sendOrLookUp, unlessFailed } from "#/services/lost_answer";
import { withOwnChanges } from "#/utils/own_changes";

const formOf = ({ toJson, invoiceDay, settleType, ...texts }: SupplierDetail) => ({
  ...texts,
  invoiceDay: String(invoiceDay ?? ""),
  /** null: none was ever chosen, and none is sent. */
  settlement: null as string | null,
});
export type SupplierForm = ReturnType<typeof formOf>;

export class SuppliersEditState {
  readonly form = new Loaded(async () => {
    const form = await this.read(isSuccess);
    this.opened = form && { ...form };
    return form;
  });
  /** The form before any change. */
  private opened: SupplierForm | null = null;

  /** `supplierId` is null for a new supplier. */
  constructor(private readonly supplierId: Id) {}

  private async read(judge: typeof okOrToast): Promise<SupplierForm | null> {
    const { supplierId } = this;
    if (supplierId === null) return formOf(new SupplierDetail());
    const reply = await Requests.requestSupplierGet({ appId: loginInfo().appId, supplierId });
    if (!judge(reply, ONLY_SUCCESS) || !reply.result) return null;
    return { ...formOf(reply.result), settlement: SETTLEMENTS[reply.result.settleType ?? -1] ?? "" };
  }

  /** False while the sheet should stay: the backend refused, or there is nothing to save. */
  async save() {
    const { opened } = this;
    const mine = this.form.value;
    if (!opened || !mine) return false;
    // What was not changed here stays as it is by now: another till may have changed it.
    const latest = this.supplierId === null ? opened : await unlessFailed(this.read(okOrToast));
    if (!latest) return false;
    const form = withOwnChanges(opened, mine, latest);
    const { settlement, ...texts } = form;
    const { appId, merchantCode } = loginInfo();
    const settleType = settlement === null ? null : getSettleType(settlement);
    const params = { appId, merchantCode, supplierId: this.supplierId, ...texts, status: 0, settleType };
    const { state } = await sendOrLookUp({
      what: "保存",
      advice: "供应商可能已经保存，请先到列表中核对。",
      once:
        this.supplierId === null ? { name: "保存", subject: "new supplier", content: texts.supplierName } : undefined,
      send: async () => toastEitherWay(await Requests.requestSaveSupplier(params), ONLY_SUCCESS),
    });
    return state === "done" && !(await keepsEmptied(latest, form, () => this.form.reload()));
  }

  remove() {
    const params = { appId: loginInfo().appId, supplierId: this.supplierId };
    return mayBeDone("删除", async () => toastEitherWay(await Requests.requestDelSupplier(params), ONLY_SUCCESS));
  }
}
