import { hasChannel, isNative } from "./device";

/** Puts a picture among the device's photos; a browser downloads it. Rejects when the user does not allow it. */
export async function savePhoto(picture: HTMLCanvasElement, name: string): Promise<void> {
  const address = picture.toDataURL("image/png");
  if (hasChannel("photo_album")) return (await import("./native/photo_album")).savePhoto(address, name);
  if (isNative) return (await import("./native/media")).savePhoto(address);
  const link = document.createElement("a");
  link.href = address;
  link.download = `${name}.png`;
  link.click();
}
