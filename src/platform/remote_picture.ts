import { isNative } from "./device";

/**
 * An address of a picture that a canvas may draw and export. A canvas refuses that for a host that does not allow the app's origin, so
 * the shell downloads the picture. In a browser, and when the download fails, the address stays as it is.
 */
export async function readableAddress(address: string): Promise<string> {
  if (!isNative || !/^https?:/i.test(address)) return address;
  const { fetchPicture } = await import("./native/remote_picture");
  return fetchPicture(address).catch(() => address);
}
