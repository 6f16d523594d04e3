import type { TradeLog } from "#/model/setting/trade_log";
import type { BluetoothDevice } from "#/platform/bluetooth_printer";
import { Path, type StoreParams } from "#/router/path";

/** Store settings, printers and shifts. */
export const setting = {
  setting: new Path("/setting"),
  printerSetting: new Path("/printerSetting"),
  bluetoothPrinterSetting: new Path<object, BluetoothDevice>("/bluetoothPrinterSetting"),
  shiftsRecordsPage: new Path<StoreParams>("/shiftsRecordsPage"),
  shiftsDetailsPage: new Path<{ data: TradeLog }>("/shiftsDetailsPage"),
  storeSetupPage: new Path("/storeSetupPage"),
  dineinSetupPage: new Path("/dineinSetupPage"),
  pickupSettingPage: new Path("/pickupSettingPage"),
  takeawaySettingPage: new Path("/takeawaySettingPage"),
  businessStatusSettingPage: new Path("/businessStatusSettingPage"),
  /** `startTime` is "yyyy-MM-dd HH:mm:ss", or "" when the start of the shift is unknown. */
  shiftsManagerPage: new Path<{ startTime: string }>("/shiftsManagerPage"),
};
