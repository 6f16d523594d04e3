import { hear, tell } from "./demo_panel";
import { isNative } from "./device";

/** A notification channel, as listed in Android's settings, and its sound, which has a different name on iOS. */
export interface Channel {
  id: string;
  name: string;
  sound?: "dining_list_order" | "delivery_order" | "takeaway";
  iosSound?: string;
}

const native = () => import("./native/notifications");
const sounds = import.meta.glob<string>("../resource/sounds/*.wav", { query: "?url", import: "default" });
const players = new Map<string, HTMLAudioElement>();

/** Shows a notification in the place of the one before. Its payload is handed to `onTap` when it is tapped. */
export async function show(channel: Channel, title: string, payload: string | null): Promise<void> {
  if (isNative) return (await native()).show(channel, title, payload);
  await tell("notify", { title, sound: channel.sound ?? null, payload });
  if (channel.sound) await play(channel.sound);
}

export async function onTap(listener: (payload: string | null) => void): Promise<void> {
  if (isNative) return (await native()).onTap(listener);
  hear("tap", listener);
}

async function play(sound: string) {
  const player = players.get(sound) ?? new Audio(await sounds[`../resource/sounds/${sound}.wav`]!());
  players.set(sound, player);
  player.currentTime = 0;
  // A browser stays silent until its page has been touched.
  await player.play().catch(() => {});
}
