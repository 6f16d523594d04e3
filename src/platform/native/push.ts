import { registerPlugin } from "@capacitor/core";
import { isIOS } from "#/platform/device";
import type { Push } from "#/platform/push";

const sdk = registerPlugin<{
  startSdk(credentials: { appId: string; appKey: string; appSecret: string }): Promise<void>;
  initGetuiSdk(): Promise<void>;
  turnOnPush(): Promise<void>;
  bindAlias(alias: { alias: string; sn: string }): Promise<void>;
  unbindAlias(alias: { alias: string; sn: string; isSelf: boolean }): Promise<void>;
  setPushMode(mode: { mode: number }): Promise<void>;
  resetBadge(): Promise<void>;
  setBadge(badge: { badge: number }): Promise<void>;
  setLocalBadge(badge: { badge: number }): Promise<void>;
  addListener(
    event: "onReceiveMessageData" | "onNotificationMessageArrived",
    listener: (event: { payload: string }) => void,
  ): Promise<unknown>;
  addListener(
    event: "onReceivePayload",
    listener: (event: { payloadMsg: string; offLine?: boolean }) => void,
  ): Promise<unknown>;
}>("getui");

/** The sequence number that the SDK echoes in its replies to alias calls. We never read those, so it is constant. */
const sn = "seq-1";

export async function start(receive: (push: Push) => void) {
  if (isIOS) {
    await sdk.addListener("onReceivePayload", ({ payloadMsg, offLine }) => {
      // What came while the app was closed has been shown by the system.
      if (offLine === false) receive({ kind: "message", payload: payloadMsg });
    });
    await sdk.startSdk({
      appId: import.meta.env.VITE_PUSH_APP_ID,
      appKey: import.meta.env.VITE_PUSH_APP_KEY,
      appSecret: import.meta.env.VITE_PUSH_APP_SECRET,
    });
  } else {
    await sdk.addListener("onReceiveMessageData", ({ payload }) => receive({ kind: "message", payload }));
    await sdk.addListener("onNotificationMessageArrived", ({ payload }) => receive({ kind: "notification", payload }));
    await sdk.initGetuiSdk();
  }
  await sdk.turnOnPush();
}

let bound: string | null = null;

/** A device has one alias: binding another takes the place of the first. */
export async function bindAlias(alias: string | null) {
  if (alias !== null) await sdk.bindAlias({ alias, sn });
  else if (bound !== null) await sdk.unbindAlias({ alias: bound, sn, isSelf: true });
  bound = alias;
}

export const setMode = async (mode: number) => {
  if (isIOS) await sdk.setPushMode({ mode });
};

export async function resetBadge() {
  if (isIOS) await sdk.resetBadge();
  await sdk.setBadge({ badge: 0 });
  if (isIOS) await sdk.setLocalBadge({ badge: 0 });
}
