import { STORES } from "./accounts";
import { timeAgo } from "./stock";

// The door devices and cameras of the stores. Their secrets are words that a test can look for on screen and in logs.

let lastId = 7000;
export const newDeviceId = () => ++lastId;

const category = (id: number, name: string, deviceType: number | null, more: object = {}) => ({
  id,
  name,
  deviceType,
  unitType: 2,
  bindingSN: "",
  extra: { iotDataPlatform: "EMQX_IOT_PLATFORM", username: "admin", password: "secret-category" },
  ...more,
});
/** Door devices have no kind, and intercoms (3) have no category. */
export const CATEGORIES = [
  category(36, "RK3288 主控", null),
  category(40, "智能门锁", null),
  category(41, "门磁", null),
  category(42, "出门按钮", null),
  category(43, "闸机（已停产）", null),
  category(51, "8路硬盘录像机", 5),
  category(52, "16路硬盘录像机", 5, { extra: null }),
  category(71, "人脸抓拍半球", 7),
  category(11, "400万枪机", 1),
];
export const categoryOf = (id: unknown) => CATEGORIES.find((one) => String(one.id) === String(id));

export const FLOORS = [
  { id: 1, name: "一楼" },
  { id: 2, name: "二楼" },
];

/** The camera platform's places by their parent. The area 13 has no stores. */
export const PLACES: Record<string, { id: string; name: string }[]> = {
  0: [{ id: "1", name: "福建省" }],
  1: [{ id: "10", name: "厦门市" }],
  10: [
    { id: "11", name: "思明区" },
    { id: "13", name: "翔安区" },
  ],
  11: Object.values(STORES).map((store) => ({ id: String(store.merchantId), name: store.merchantName })),
};

export interface Door {
  merchantCode: string;
  id: number;
  store_id: number;
  device_cat_id: string;
  device_eui: string;
  device_name: string;
  address?: string;
  description?: string;
  bindingSN?: string;
  txMode: string;
  unitType: number;
  status: number;
  create_time: string;
}

export interface Camera {
  merchantCode: string;
  id: number;
  deviceType: number;
  store_id: number;
  device_cat_id: string;
  name: string;
  floor_id: number;
  mac_address: string;
  uuid: string;
  device_traffic_enable: number;
  bindingSN?: string;
  extra: { username: string; password: string };
  status: number;
}

const hex = (id: number, length: number) =>
  `A4C138${id
    .toString(16)
    .toUpperCase()
    .padStart(length - 6, "0")}`;
const { zhongshan, binjiang, shop } = STORES;

function door({ merchantCode, merchantId }: typeof shop, device_cat_id: string, device_name: string): Door {
  const id = newDeviceId();
  return {
    merchantCode,
    id,
    store_id: merchantId,
    device_cat_id,
    device_eui: hex(id, 16),
    device_name,
    address: "门店入口",
    txMode: "1",
    unitType: 2,
    status: id % 4 ? 1 : 0,
    create_time: timeAgo(90, 0.5),
  };
}

/** The third restaurant has no devices. */
export const DOORS: Door[] = [
  ...[zhongshan, binjiang, shop].flatMap((store) => [door(store, "36", "门店主控"), door(store, "40", "正门门锁")]),
  ...Array.from({ length: 23 }, (_, i) => door(shop, "41", `${i + 1}号冷柜门磁`)),
];

function camera({ merchantCode, merchantId }: typeof shop, deviceType: number, category: string, name: string): Camera {
  const id = newDeviceId();
  return {
    merchantCode,
    id,
    deviceType,
    store_id: merchantId,
    device_cat_id: category,
    name,
    floor_id: 1,
    mac_address: hex(id, 12),
    uuid: `CAM${String(id).padStart(9, "0")}`,
    device_traffic_enable: deviceType === 7 ? 1 : 0,
    extra: { username: "admin", password: "secret-camera" },
    status: deviceType === 3 ? 0 : 1,
  };
}

/** Only the first restaurant and the shop have cameras. */
export const CAMERAS: Camera[] = [zhongshan, shop].flatMap((store) => [
  camera(store, 5, "51", "后仓录像机"),
  camera(store, 7, "71", "入口抓拍"),
  camera(store, 1, "11", "收银台"),
  camera(store, 1, "11", "货架通道"),
  camera(store, 3, "31", "门口对讲"),
]);
