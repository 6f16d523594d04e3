import * as Requests from "../../api/network/requests/setting";
import { Global, loginInfo } from "../../global";
import { toast } from "../../overlay/toast";
import { loadVoiceSettings, saveVoiceSetting } from "../../services/voice_settings";
import { randomInt } from "../../utils/num_util";
import { Observed } from "../../utils/observed";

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

  /** The backend keeps this one: it announces what is paid on other devices. A refusal leaves it off. */
  async setDeviceSpeak(value: boolean) {
    Global.enableDeviceSpeak = value;
    const { appId, merchantCode, key } = loginInfo();
    const reply = await Requests.setApiAppPush({
      appId,
      merchantCode,
      random: randomInt(10_000),
      status: value ? 1 : 0,
      key,
    });
    if (reply.isSuccess()) {
      await saveVoiceSetting("enableDeviceSpeak", value);
    } else {
      Global.enableDeviceSpeak = false;
      toast(reply.msg ?? "");
    }
  }
}
