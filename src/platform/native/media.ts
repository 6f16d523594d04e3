import { Media } from "@capacitor-community/media";
import { isAndroid } from "#/platform/device";

const ALBUM = "鸥屿管家";

/** Android saves into an album of the app's own, which needs no permission. */
async function ownAlbum() {
  await Media.createAlbum({ name: ALBUM }).catch(() => {}); // refused when it is there already
  return `${(await Media.getAlbumsPath()).path}/${ALBUM}`;
}

/** `address` is a data address. The file is named by the time: under a name of ours it would replace an earlier one. */
export async function savePhoto(address: string) {
  await Media.savePhoto({ path: address, albumIdentifier: isAndroid ? await ownAlbum() : undefined });
}
