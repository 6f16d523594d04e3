import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const channels = () => import("./channel_setting_page");

export default [
  route(Routes.setting, async () => (await import("./setting_page")).SettingPage),
  route(Routes.storeSetupPage, async () => (await import("./store_setup_page")).StoreSetupPage),
  route(
    Routes.businessStatusSettingPage,
    async () => (await import("./business_status_setting_page")).BusinessStatusSettingPage,
  ),
  route(Routes.dineinSetupPage, async () => (await channels()).DineinSetupPage),
  route(Routes.takeawaySettingPage, async () => (await channels()).TakeawaySettingPage),
  route(Routes.pickupSettingPage, async () => (await channels()).PickupSettingPage),
  route(Routes.printerSetting, async () => (await import("./printer/printer_setting_page")).PrinterSettingPage),
  route(
    Routes.bluetoothPrinterSetting,
    async () => (await import("./printer/bluetooth_printer_page")).BluetoothPrinterPage,
  ),
];
