/*
 * Shows local notifications through the Capacitor plugin and reports taps on them. `show` puts the
 * payload in the notification's `extra`, and `onTap` reads it back from there, so both must use
 * the same key.
 */
import { LocalNotifications } from "@capacitor/local-notifications";
import { isAndroid } from "#/platform/device";
import type { Channel } from "#/platform/notifications";

export async function show({ id, name, sound, iosSound }: Channel, title: string, payload: string | null) {
  await LocalNotifications.requestPermissions();
  // A channel without a sound would get the system's own.
  const androidSound = `${sound ?? "silence"}.wav`;
  if (isAndroid) {
    await LocalNotifications.createChannel({
      id,
      name,
      sound: androidSound,
      importance: sound ? 5 : 3,
      visibility: sound ? 1 : 0,
      vibration: true,
    });
  }
  await LocalNotifications.schedule({
    notifications: [
      // One id for all: each replaces the one before.
      { id: 0, title, body: "", channelId: id, sound: isAndroid ? androidSound : iosSound, extra: { payload } },
    ],
  });
}

export async function onTap(listener: (payload: string | null) => void) {
  // A notification that carries no `extra` is handed on as null, just like a null payload.
  await LocalNotifications.addListener("localNotificationActionPerformed", ({ notification }) =>
    listener(notification.extra?.payload ?? null),
  );
}
