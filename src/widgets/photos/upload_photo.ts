import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, toastEitherWay } from "#/common/base/base_presenter";
import { toast } from "#/overlay/toast";
import { readPhoto } from "#/platform/photo";

/** Uploads a photo and returns its URL. Returns null, after a toast, if the file is not an image or the upload was refused. */
export async function uploadPhoto(photo: Blob): Promise<string | null> {
  const base64 = await readPhoto(photo);
  if (!base64) {
    toast("图片无法识别", { centered: true });
    return null;
  }
  // The backend expects "png" for every format and detects the real one from the bytes.
  const body = { base64_string: `data:image/png;base64,${base64}`, ext_name: "png" };
  const reply = await Requests.requestUploadImg(body);
  return toastEitherWay(reply, ONLY_200) && reply.data?.url ? reply.data.url : null;
}
