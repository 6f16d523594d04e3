import { registerPlugin } from "@capacitor/core";

const album = registerPlugin<{
  /** Asks for the right to add photos where it is needed, and rejects without it. */
  savePhoto(photo: { data: string; name: string; quality: number }): Promise<void>;
}>("photo_album");

/** `address` is a data URL. */
export const savePhoto = (address: string, name: string) =>
  album.savePhoto({ data: address.slice(address.indexOf(",") + 1), name, quality: 60 });
