import { Global } from "#/global";
import { readDeviceInfo } from "#/platform/device";
import * as LogUtil from "#/utils/log_util";
import { writeHomeDefaults } from "./db/shown_provider";
import { PrintFactory } from "./print/custom_bluetooth_print";
import * as PushService from "./push/push_service";
import * as SharedPreHelper from "./sharedpre_helper";

const INSTALL_FIRST = "install_first";

/** What happens once, beside the first screen. */
export async function startUp() {
  LogUtil.init({ isDebug: false });
  PushService.initPush();
  PushService.resetBadge();
  PrintFactory.init();
  Object.assign(Global, await readDeviceInfo());
  await writeFirstDefaults();
}

/** On the first start the home gets its tiles and cards; the mark is set once they are there. */
async function writeFirstDefaults() {
  const settings = await SharedPreHelper.getInstance();
  if (settings.getBool(INSTALL_FIRST) === false) return;
  await writeHomeDefaults();
  await settings.putBool(INSTALL_FIRST, false);
}
