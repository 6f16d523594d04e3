import { toast } from "#/overlay/toast";
import * as phone from "#/platform/phone";

/** Opens the phone app with a number. Shows a toast if the device has no such app, like many sales terminals. */
export async function dial(number: string) {
  if (!(await phone.dial(number))) toast("当前设备不支持拨打电话");
}
