import { Global } from "#/global";
import * as SharedPreHelper from "./sharedpre_helper";

/** The voice switches: where each is kept, and what it is until its user decides. */
const SWITCHES = [
  { name: "enableReceiptSpeak", key: "enable_receipt_speak", initial: true },
  { name: "enableDeviceSpeak", key: "enable_device_speak", initial: false },
  { name: "enableTakeoutVoicePlay", key: "enable_takeout_voice_play", initial: true },
] as const;
type Name = (typeof SWITCHES)[number]["name"];

/** Takes the stored switches over into the shared state, and stores those that were missing. */
export async function loadVoiceSettings() {
  const settings = await SharedPreHelper.getInstance();
  for (const { name, key, initial } of SWITCHES) {
    const stored = settings.getBool(key);
    if (stored === null) await settings.putBool(key, initial);
    Global[name] = stored ?? initial;
  }
}

export async function saveVoiceSetting(name: Name, value: boolean) {
  Global[name] = value;
  const settings = await SharedPreHelper.getInstance();
  await settings.putBool(SWITCHES.find((one) => one.name === name)!.key, value);
}
