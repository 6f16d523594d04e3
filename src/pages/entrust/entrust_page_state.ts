import { Loaded } from "#/common/loaded";
import type { EntrustShopDetails } from "#/model/entrust/entrust_shop_details";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { isHeadOfficeByCode } from "#/services/common_util";
import { getTodayDate } from "#/utils/date_util";
import { guarded } from "#/utils/guarded";
import { Observed } from "#/utils/observed";
import { switchUnattended } from "./helper/mode_switch";
import { Statement } from "./helper/statement";
import * as Presenter from "./presenter/entrust_presenter";

export class EntrustPageState extends Observed {
  /** The day of the figures. */
  today = getTodayDate();
  readonly statement = new Statement();
  /** A reply without a record stands for a new store, unless the store is known to have one. */
  private readonly shop: Loaded<EntrustShopDetails> = new Loaded(() =>
    this.shop.value?.status == null ? Presenter.getShopOrNew(this.store) : Presenter.getShopDetails(this.store),
  );

  constructor(public store: MerchantList | null) {
    super();
  }

  get unattended() {
    return this.shop.value?.unattended ?? false;
  }
  get timed() {
    return this.shop.value?.timed ?? false;
  }

  /** The page then offers a retry instead of the switch. */
  get isModeUnknown() {
    return this.shop.status === "failed" && !this.isHeadOffice;
  }

  /** The head office has no mode of its own. */
  get isHeadOffice() {
    return isHeadOfficeByCode(this.store);
  }

  get mode() {
    if (this.isModeUnknown) return { text: " [状态未能加载]", button: "重试" };
    if (this.unattended && this.timed) return { text: " [定时托管中]", button: "关闭定时托管" };
    if (this.unattended) return { text: " [手动托管中]", button: "关闭手动托管" };
    if (this.timed) return { text: " [未在托管时间内]", button: "关闭定时设置" };
    return { text: " [未托管]", button: "开启托管" };
  }

  show(store: MerchantList | null) {
    this.store = store;
    return Promise.all([this.shop.load(), this.showToday()]);
  }

  reload() {
    return Promise.all([this.shop.reload(), this.showToday()]);
  }

  private showToday() {
    this.today = getTodayDate();
    return this.statement.show({ store: this.store, startDate: this.today, endDate: this.today });
  }

  readonly start = guarded(async () => {
    if ((await switchUnattended(true, this.store)).state !== "refused") await this.reload();
  });

  async openSlots() {
    const { store, unattended, timed } = this;
    await Application.pushForResult(Routes.entrustTimePage, { data: store, unattended, timed });
    await this.reload();
  }

  /** Shows the running period, on the page that ends it. */
  async close() {
    const { store, timed } = this;
    const running = await Application.whileHere(Presenter.getEntrustRecordDetails(store));
    if (!running || store !== this.store) return;
    await Application.pushForResult(Routes.entrustOverPage, { data: store, record: running.record, timed });
    await this.reload();
  }
}
