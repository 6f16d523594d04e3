import { type Answers, failed, success } from "../answer";
import { CAMERAS, CATEGORIES, categoryOf, DOORS, FLOORS, newDeviceId, PLACES } from "../data/devices";
import { timeText } from "../data/stock";
import { type Params, retailPageOf, unsigned } from "../stock_answer";

const UNKNOWN = "设备不存在";
const [WITHOUT_MODES, DISCONTINUED] = ["42", "43"];

const isOf = (params: Params) => (device: { merchantCode: string }) => device.merchantCode === params.merchantCode;
const find = <T extends { id: number; merchantCode: string }>(devices: T[], params: Params) =>
  devices.filter(isOf(params)).find(({ id }) => id === params.id);
const placeOf = (id: unknown) => PLACES[11]?.find((place) => place.id === String(id));

function remove<T extends { id: number; merchantCode: string }>(devices: T[], params: Params) {
  const device = find(devices, params);
  if (!device) return failed(UNKNOWN);
  devices.splice(devices.indexOf(device), 1);
  return success({ msg: "删除成功" });
}

const doorTexts = ({ device_name, address, description, bindingSN }: Params) => ({
  device_name,
  address,
  description,
  bindingSN,
});

const cameraSettings = ({ name, floor_id, mac_address, device_traffic_enable, bindingSN, extra }: Params) => ({
  name,
  floor_id,
  mac_address,
  device_traffic_enable,
  bindingSN,
  extra,
});
const isMacUsed = ({ mac_address, id }: Params) =>
  CAMERAS.some((one) => one.mac_address === mac_address && one.id !== id);

export default {
  "platform zq/device/getDeviceCat": ({ params }) =>
    success({ result: CATEGORIES.filter(({ deviceType }) => deviceType === (params.deviceType ?? null)) }),

  "platform zq/device/iotConfig": ({ params }) => {
    const category = String(params.device_cat_id);
    if (category === DISCONTINUED || !categoryOf(category)) return failed("该设备类型已停止接入");
    return success({ data: category === WITHOUT_MODES ? {} : { txMode: { "Direct Connection": 1 } } });
  },

  "platform zq/device/zqBindingToSNList": ({ params }) =>
    success({ result: [1, 2].map((id) => ({ id, sn: `SN${params.merchantCode}000${id}` })) }),

  "platform zq/device/iotDeviceList": unsigned((params) =>
    success({
      data: retailPageOf(DOORS.filter(isOf(params)), params).items.map(({ merchantCode: _, ...door }) => ({
        ...door,
        device_cat_name: categoryOf(door.device_cat_id)?.name,
        txModeName: door.txMode === "1" ? "直连" : null,
        iotPlatform: "EMQX_IOT_PLATFORM",
        mqtt_username: "secret-mqtt-user",
        mqtt_password: "secret-mqtt",
      })),
    }),
  ),

  "platform zq/device/iotDeviceInsert": ({ params, account }) => {
    const { merchantCode, device_eui, device_cat_id, txMode, unitType } = params;
    if (!categoryOf(device_cat_id)) return failed("设备类型不存在");
    if (DOORS.some((door) => door.device_eui === device_eui)) return failed("该EUI已被使用");
    DOORS.unshift({
      ...doorTexts(params),
      merchantCode,
      id: newDeviceId(),
      store_id: account.merchant.merchantId,
      device_cat_id: String(device_cat_id),
      device_eui,
      txMode: String(txMode),
      unitType,
      status: 0,
      create_time: timeText(),
    });
    return success({ msg: "添加成功" });
  },

  "platform zq/device/iotDeviceUpd": ({ params }) => {
    const door = find(DOORS, params);
    if (!door) return failed(UNKNOWN);
    Object.assign(door, doorTexts(params));
    return success({ msg: "修改成功" });
  },

  "platform zq/device/iotDeviceDel": ({ params }) => remove(DOORS, params),

  "platform zq/device/getDeepCamDeviceListByExample": unsigned((params) => {
    const { deviceType } = params;
    const cameras = CAMERAS.filter(isOf(params)).filter((one) => !deviceType || one.deviceType === Number(deviceType));
    return success({
      result: retailPageOf(cameras, params).items.map(({ merchantCode: _, ...camera }) => ({
        ...camera,
        store_name: placeOf(camera.store_id)?.name,
        device_cat_name: categoryOf(camera.device_cat_id)?.name ?? "可视对讲",
        password: camera.extra.password,
        extra: JSON.stringify(camera.extra),
      })),
    });
  }),

  "platform zq/shop/getGroupList": ({ params }) =>
    success({ result: { [params.level === 3 ? "store" : "group"]: PLACES[params.pid] ?? [] } }),

  "platform zq/shop/getFloor": () => success({ result: FLOORS }),

  "platform zq/device/deviceInsert": ({ params }) => {
    const { merchantCode, deviceType, store_id, device_cat_id, uuid } = params;
    if (!placeOf(store_id)) return failed("请选择场所门店");
    if (categoryOf(device_cat_id)?.deviceType !== deviceType) return failed("设备类型与设备不符");
    if (isMacUsed(params)) return failed("该MAC地址已被使用");
    const kind = { deviceType, store_id: Number(store_id), device_cat_id: String(device_cat_id) };
    CAMERAS.unshift({ ...cameraSettings(params), ...kind, merchantCode, id: newDeviceId(), uuid, status: 0 });
    return success({ msg: "添加成功" });
  },

  "platform zq/device/deviceUpd": ({ params }) => {
    const camera = find(CAMERAS, params);
    if (!camera) return failed(UNKNOWN);
    if (isMacUsed(params)) return failed("该MAC地址已被使用");
    Object.assign(camera, cameraSettings({ mac_address: camera.mac_address, ...params }));
    return success({ msg: "修改成功" });
  },

  "platform zq/device/deviceDel": ({ params }) => remove(CAMERAS, params),
} satisfies Answers;
