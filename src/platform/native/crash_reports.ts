import { registerPlugin } from "@capacitor/core";
import { isIOS } from "#/platform/device";

const service = registerPlugin<{
  start(settings: { appId: string }): Promise<void>;
  postException(error: { message: string; detail: string }): Promise<void>;
}>("crash_reports");

const appId: string | undefined = isIOS
  ? import.meta.env.VITE_CRASH_APP_ID_IOS
  : import.meta.env.VITE_CRASH_APP_ID_ANDROID;

export async function start() {
  if (appId) await service.start({ appId });
}

export async function send(message: string, detail: string) {
  if (appId) await service.postException({ message, detail });
}
