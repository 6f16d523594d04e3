import type { Store } from "#/api/request_data_factory";
import { submitter } from "#/common/form";
import { Loaded } from "#/common/loaded";
import type { GatingDeviceCat } from "#/model/gating/gating_device_cat";
import { MONITOR_TYPE, type MonitorDevice, type MonitorDeviceItem } from "#/model/monitor/monitor_device";
import type { Floor, MonitorPlaceItem } from "#/model/monitor/monitor_place";
import { getBindingToSNList, getDeviceCat, latestOf } from "#/services/devices/device_presenter";
import { Observed } from "#/utils/observed";
import { withOwnChanges } from "#/utils/own_changes";
import * as MonitorPresenter from "./presenter/monitor_presenter";
import { STORE_LEVEL } from "./presenter/monitor_presenter";

/** Whether a camera takes part in the visitor count; the index is what is sent. */
export const TRAFFIC = ["不参与", "参与", "不适用"];
const TOP_PLACE = "0";

/** What can be changed of a device, as it is sent. */
const fieldsOf = (device: MonitorDevice) => ({
  name: device.name,
  floor_id: device.floorId,
  mac_address: device.macAddress,
  device_traffic_enable: device.deviceTrafficEnable ?? 0,
  bindingSN: device.bindingSN,
  extra: { username: device.extra?.username ?? "", password: device.extra?.password ?? "" },
});

/** A camera device that is added or, given `device` and its kind, changed. */
export class MonitorFormState extends Observed {
  /** Province, city, area and store, as far as they are chosen. */
  place: MonitorPlaceItem[] = [];
  category: GatingDeviceCat | null = null;
  name = "";
  floor: Floor | null = null;
  mac = "";
  uuid = "";
  sn: string | null = null;
  traffic = 0;
  username = "";
  password = "";

  /** What each level of the place offers. */
  readonly places = Array.from(
    { length: STORE_LEVEL + 1 },
    (_, level) =>
      new Loaded(() => MonitorPresenter.getGroupList(level, level ? this.place[level - 1]!.id : TOP_PLACE, this.store)),
  );
  readonly categories = new Loaded(() => getDeviceCat(this.store, this.kind?.deviceType));
  readonly floors = new Loaded(() => MonitorPresenter.getFloorList(this.store));
  readonly sns = new Loaded(() => getBindingToSNList(this.store));

  constructor(
    private readonly store: Store,
    readonly device: MonitorDevice | null = null,
    public kind: MonitorDeviceItem | null = null,
  ) {
    super();
    this.name = device?.name ?? "";
    this.mac = device?.macAddress ?? "";
    this.sn = device?.bindingSN || null;
    this.traffic = device?.deviceTrafficEnable ?? 0;
    this.takeCredentials(device?.extra);
  }

  get bindsSn() {
    return this.kind?.deviceType === MONITOR_TYPE.ipc;
  }
  get countsVisitors() {
    return this.kind?.deviceType === MONITOR_TYPE.faceCapture;
  }
  get hasCredentials() {
    return this.kind !== null && !this.countsVisitors;
  }

  async start() {
    const { device } = this;
    const [floors] = await Promise.all([this.floors.load(), this.sns.load(), !device && this.places[0]?.load()]);
    if (device) this.floor = floors?.find(({ id }) => String(id) === String(device.floorId)) ?? null;
  }

  async choosePlace(level: number, item: MonitorPlaceItem) {
    this.place = [...this.place.slice(0, level), item];
    const [next, ...further] = this.places.slice(level + 1);
    for (const places of further) places.set([]);
    await next?.load();
  }

  /** Changing the kind clears the fields of the previous kind, which are now hidden but would still be sent. */
  async chooseKind(kind: MonitorDeviceItem) {
    if (kind.deviceType !== this.kind?.deviceType) {
      this.category = null;
      this.sn = null;
      this.traffic = 0;
      this.takeCredentials(null);
    }
    this.kind = kind;
    await this.categories.load();
  }

  chooseCategory(category: GatingDeviceCat) {
    this.category = category;
    if (this.hasCredentials && category.extra) this.takeCredentials(category.extra);
  }

  private takeCredentials(given: MonitorDevice["extra"] | GatingDeviceCat["extra"] | undefined) {
    this.username = given?.username ?? "";
    this.password = given?.password ?? "";
  }

  readonly save = submitter(
    () => [
      !this.device && !this.place[STORE_LEVEL] && "请选择场所门店！",
      !this.kind && "请选择设备！",
      !this.device && !this.category && "请选择设备类型！",
      !this.name && "请输入设备名称！",
      !this.floor && "请选择楼层！",
      !this.mac && "请输入MAC地址！",
      !this.device && !this.uuid && "请输入UUID！",
      this.hasCredentials && !this.username && "请输入用户名！",
      this.hasCredentials && !this.password && "请输入密码！",
    ],
    () => (this.device ? this.update(this.device) : this.add()),
  );

  private get head() {
    return { name: this.name, floor_id: this.floor?.id ?? null, mac_address: this.mac };
  }

  private get settings() {
    const { username, password } = this;
    return { device_traffic_enable: this.traffic, bindingSN: this.sn, extra: { username, password } };
  }

  private add() {
    const { head, settings, uuid } = this;
    const [province, city, area, store_id] = this.place.map(({ id }) => id);
    const kind = {
      deviceType: this.kind?.deviceType,
      province,
      city,
      area,
      store_id,
      device_cat_id: this.category?.id,
    };
    return MonitorPresenter.addMonitorDevice({ ...kind, ...head, uuid, ...settings.extra, ...settings }, this.store);
  }

  private async update(device: MonitorDevice) {
    const kind = this.kind?.deviceType ?? null;
    const latest = await latestOf(device, (page) => MonitorPresenter.getMonitorDeviceList(page, kind, this.store));
    if (!latest) return { state: "refused" } as const;
    const fields = withOwnChanges(fieldsOf(device), { ...this.head, ...this.settings }, fieldsOf(latest));
    return MonitorPresenter.updateMonitorDevice({ id: device.id, ...fields }, this.store);
  }
}
