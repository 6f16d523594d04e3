import { Global } from "#/global";
import { readDeviceInfo } from "#/platform/device";
import * as LogUtil from "#/utils/log_util";
import { followOwnTroubles } from "./own_notices";
import { PrintFactory } from "./print/custom_bluetooth_print";
import * as PushService from "./push/push_service";

/** One-time start-up work that the first screen does not wait for. */
export async function startUp() {
  LogUtil.init({ isDebug: false });
  followOwnTroubles();
  PushService.initPush();
  PushService.resetBadge();
  PrintFactory.init();
  Object.assign(Global, await readDeviceInfo());
}
