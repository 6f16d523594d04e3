import type { Store } from "#/api/request_data_factory";
import { submitter } from "#/common/form";
import { Loaded } from "#/common/loaded";
import type { GatingDevice } from "#/model/gating/gating_device";
import type { GatingDeviceCat } from "#/model/gating/gating_device_cat";
import { getBindingToSNList, getDeviceCat, latestOf } from "#/services/devices/device_presenter";
import { Observed } from "#/utils/observed";
import { withOwnChanges } from "#/utils/own_changes";
import * as GatingPresenter from "./presenter/gating_presenter";

/** The category whose devices are bound to a serial number. */
const BINDS_SN = "40";

/** What can be changed of a device, as it is sent. */
const fieldsOf = ({ deviceName, address, description, bindingSN }: GatingDevice) => ({
  device_name: deviceName,
  address,
  description,
  bindingSN,
});

/** A door device that is added or, given `device`, changed. */
export class GatingFormState extends Observed {
  category: GatingDeviceCat | null = null;
  eui = "";
  name = "";
  sn: string | null = null;
  address = "";
  description = "";
  readonly categories = new Loaded(() => getDeviceCat(this.store));
  readonly sns = new Loaded(() => getBindingToSNList(this.store));
  private readonly connection = new Loaded(() => GatingPresenter.getIotConfig(this.category!, this.store));

  constructor(
    private readonly store: Store,
    readonly device: GatingDevice | null = null,
  ) {
    super();
    this.name = device?.deviceName ?? "";
    this.sn = device?.bindingSN || null;
    this.address = device?.address ?? "";
    this.description = device?.description ?? "";
  }

  get bindsSn() {
    return String(this.device ? this.device.deviceCatId : this.category?.id) === BINDS_SN;
  }

  start() {
    return this.device ? this.loadSns() : this.categories.load();
  }

  async chooseCategory(category: GatingDeviceCat) {
    this.category = category;
    await Promise.all([this.connection.load(), this.loadSns()]);
  }

  private async loadSns() {
    if (this.bindsSn && !this.sns.value?.length) await this.sns.load();
  }

  readonly save = submitter(
    () => [
      !this.device && !this.category && "请选择设备类型！",
      !this.device && !this.connection.value && "此设备类型暂无连接方式！",
      !this.device && !this.eui && "请输入设备EUI！",
      !this.name && "请输入设备名称！",
    ],
    () => (this.device ? this.update(this.device) : this.add(this.category!)),
  );

  private get typed() {
    const { name, address, description } = this;
    return { device_name: name, address, description, bindingSN: this.bindsSn ? this.sn : null };
  }

  private add({ id, unitType, bindingSN }: GatingDeviceCat) {
    const { typed } = this;
    const kind = { device_cat_id: id, txMode: this.connection.value?.txMode, device_eui: this.eui };
    return GatingPresenter.addIotDevice(
      { ...kind, ...typed, unitType, bindingSN: typed.bindingSN ?? bindingSN },
      this.store,
    );
  }

  private async update(device: GatingDevice) {
    const latest = await latestOf(device, (page) => GatingPresenter.getGatingDeviceList(page, this.store));
    if (!latest) return { state: "refused" } as const;
    const { id, storeId, deviceCatId, txMode, deviceEui, unitType } = latest;
    const kind = { store_id: storeId, device_cat_id: deviceCatId, txMode, device_eui: deviceEui };
    const fields = withOwnChanges(fieldsOf(device), this.typed, fieldsOf(latest));
    return GatingPresenter.updateIotDevice({ ...kind, ...fields, unitType, id }, this.store);
  }
}
