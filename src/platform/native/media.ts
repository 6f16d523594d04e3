import { Media } from "@capacitor-community/media";
import { isAndroid } from "#/platform/device";

const ALBUM = "鸥屿管家";

/** Android saves into an album of the app's own, which needs no permission. */
async function ownAlbum() {
  await Media.createAlbum({ name: ALBUM }).catch(() => {}); // refused when it is there already
  return `${(await Media.getAlbumsPath()).path}/${ALBUM}`;
}

/** `address` is a data URL. The plugin names the file by the time; a name of our own would overwrite an earlier file. */
export async function savePhoto(address: string) {
  await Media.savePhoto({ path: address, albumIdentifier: isAndroid ? await ownAlbum() : undefined });
}
