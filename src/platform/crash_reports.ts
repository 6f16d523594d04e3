import { hasChannel } from "./device";

const native = () => import("./native/crash_reports");

/** Starts the crash-reporting service. Without one, errors only go to the console. */
export async function start(): Promise<void> {
  if (hasChannel("crash_reports")) await (await native()).start();
}

/** Reports an error's text and where it arose. */
export async function send(message: string, detail: string): Promise<void> {
  if (hasChannel("crash_reports")) await (await native()).send(message, detail);
}
