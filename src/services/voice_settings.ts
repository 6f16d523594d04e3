import { Global } from "#/global";
import * as SharedPreHelper from "./sharedpre_helper";

/** The voice switches, each with its storage key and default. */
const SWITCHES = [
  { name: "enableReceiptSpeak", key: "enable_receipt_speak", initial: true },
  { name: "enableDeviceSpeak", key: "enable_device_speak", initial: false },
  { name: "enableTakeoutVoicePlay", key: "enable_takeout_voice_play", initial: true },
] as const;
type Name = (typeof SWITCHES)[number]["name"];

/** Loads the stored switches into `Global`, and stores the default for any that is missing. */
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
