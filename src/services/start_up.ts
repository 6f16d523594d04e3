import { Global } from "#/global";
import { readDeviceInfo } from "#/platform/device";
import * as LogUtil from "#/utils/log_util";
import { PrintFactory } from "./print/custom_bluetooth_print";
import * as PushService from "./push/push_service";

/** What happens once, beside the first screen. */
export async function startUp() {
  LogUtil.init({ isDebug: false });
  PushService.initPush();
  PushService.resetBadge();
  PrintFactory.init();
  Object.assign(Global, await readDeviceInfo());
}
