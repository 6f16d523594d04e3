/*
 * Downloads a picture natively and returns it as a data URL, or throws on any status but 200.
 */
import { CapacitorHttp } from "@capacitor/core";

export async function fetchPicture(url: string): Promise<string> {
  const { status, headers, data } = await CapacitorHttp.get({
    url,
    responseType: "blob",
    readTimeout: 30_000,
    connectTimeout: 30_000,
  });
  if (status !== 200) throw new Error(`HTTP ${status}`);
  // The "blob" response type makes `data` Base64 text already.
  return `data:${headers["Content-Type"] ?? headers["content-type"] ?? "image/png"};base64,${data}`;
}
