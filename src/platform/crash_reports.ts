import { isNative } from "./device";

const native = () => import("./native/crash_reports");

/** Starts the crash-reporting service. A browser has none, and only logs to the console. */
export async function start(): Promise<void> {
  if (isNative) await (await native()).start();
}

/** Reports an error's text and where it arose. */
export async function send(message: string, detail: string): Promise<void> {
  if (isNative) await (await native()).send(message, detail);
}
