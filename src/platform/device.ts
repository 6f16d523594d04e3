/** What the app runs on. The native shell announces itself; everything else is a browser. */
interface NativeShell {
  isNativePlatform(): boolean;
  getPlatform(): string;
  isPluginAvailable(name: string): boolean;
}
const shell = (globalThis as { Capacitor?: NativeShell }).Capacitor;

const platform = shell?.isNativePlatform() ? shell.getPlatform() : "web";
export const isAndroid = platform === "android";
export const isIOS = platform === "ios";
export const isNative = platform !== "web";
/** The app runs in a browser with the demo backend, whose panel stands in for what a browser lacks. */
export const isDemo = !isNative && !import.meta.env.VITE_BASE_URL && !import.meta.env.VITE_CY_BASE_URL;

/** The app's own channels, whose native halves a shell may lack: see docs/native_shell.md. */
type Channel =
  | "BluetoothController"
  | "crash_reports"
  | "getui"
  | "one_page"
  | "ostrel"
  | "photo_album"
  | "quillon"
  | "taldor"
  | "vesso_bridge/methods"
  | "web_view";
export const hasChannel = (name: Channel) => isNative && shell!.isPluginAvailable(name);

/** How requests name the device: "2" for Android, "3" for anything else. */
export const deviceSource = () => (isAndroid ? "2" : "3");

export interface DeviceInfo {
  appVersion: string;
  deviceNo: string;
  deviceVersion: string | null;
  deviceBrand: string | null;
}

/** The device's identity and the installed version. A browser has neither; in the demo it poses as a terminal with a printer. */
export async function readDeviceInfo(): Promise<Partial<DeviceInfo>> {
  if (isNative) return (await import("./native/device")).readDeviceInfo();
  return isDemo ? { deviceBrand: "SUNMI" } : {};
}
