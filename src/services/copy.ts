import { toast } from "#/overlay/toast";
import { copyText } from "#/platform/clipboard";

/** Puts a text on the clipboard, and says so. */
export async function copyAndTell(text: string) {
  await copyText(text);
  toast("复制成功");
}
