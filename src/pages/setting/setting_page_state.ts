import * as Requests from "#/api/network/requests/setting";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { Global, loginInfo } from "#/global";
import { sendOrLookUp } from "#/services/lost_answer";
import { loadVoiceSettings, saveVoiceSetting } from "#/services/voice_settings";
import { guarded } from "#/utils/guarded";
import { randomInt } from "#/utils/num_util";
import { Observed } from "#/utils/observed";

export class SettingPageState extends Observed {
  start() {
    return loadVoiceSettings();
  }

  /** The store shown: the chosen one, else the signed-in merchant. */
  get store() {
    return Global.selectedStore ?? loginInfo();
  }

  setReceiptSpeak(value: boolean) {
    return saveVoiceSetting("enableReceiptSpeak", value);
  }

  /**
   * The switch for announcing payments taken on other devices. The backend stores it, so it is reverted unless the request
   * succeeds.
   */
  readonly setDeviceSpeak = guarded(async (value: boolean) => {
    const before = Global.enableDeviceSpeak;
    Global.enableDeviceSpeak = value;
    const { appId, merchantCode, key } = loginInfo();
    const asked = { appId, merchantCode, random: randomInt(10_000), status: value ? 1 : 0, key };
    const send = async () => okOrToast(await Requests.setApiAppPush(asked), ONLY_SUCCESS);
    const { state } = await sendOrLookUp({ what: null, send });
    if (state === "done") await saveVoiceSetting("enableDeviceSpeak", value);
    else Global.enableDeviceSpeak = before;
  });
}
