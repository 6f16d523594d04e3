import { hasChannel, isNative } from "./device";

/** Opens the phone app with a number. False when the device has none; a browser does not tell. */
export async function dial(number: string): Promise<boolean> {
  const address = `tel:${number.replace(/[^\d+]/g, "")}`;
  if (hasChannel("web_view")) return (await import("./native/web_view")).launch(address);
  if (isNative) return (await import("./native/app_launcher")).launch(address);
  location.href = address;
  return true;
}
