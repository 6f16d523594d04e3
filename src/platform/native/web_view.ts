import { registerPlugin } from "@capacitor/core";
import type { WebRequest, WebView } from "#/platform/web_view";
import { destinationOf, mayUseDevices } from "#/utils/web_address";

/** A pending request from the page in the web view. */
interface Request {
  id: number;
  /** The address that it goes to, or the origin that wants camera or microphone. */
  value: string;
}
type Remove = { remove(): Promise<void> };

const channel = registerPlugin<{
  open(page: WebRequest): Promise<void>;
  reload(): Promise<void>;
  close(): Promise<void>;
  launch(address: { value: string }): Promise<{ value: boolean }>;
  answer(reply: { id: number; value: boolean }): Promise<void>;
  addListener(event: "navigation" | "permission", listener: (request: Request) => void): Promise<Remove>;
  addListener(event: "progress", listener: (progress: { value: number }) => void): Promise<Remove>;
}>("web_view");

/** Whether another app of the device took the address. */
export const launch = async (address: string) => (await channel.launch({ value: address })).value;

/** Routes a navigation: true if the web view should load the address itself. */
async function staysInside(address: string) {
  const destination = destinationOf(address);
  if (destination !== "outside") return destination === "inside";
  // If no app opens the address, the view tries it and shows its own error page.
  return !(await launch(address));
}

let last: Promise<WebView | undefined> = Promise.resolve(undefined);

/** There is one view at a time: a new one closes the one before. */
export function open(page: WebRequest, onProgress: (percent: number) => void): Promise<WebView> {
  const before = last.catch(() => undefined);
  const view = (async () => {
    await (await before)?.close();
    return show(page, onProgress);
  })();
  last = view;
  return view;
}

async function show(page: WebRequest, onProgress: (percent: number) => void): Promise<WebView> {
  const listeners = await Promise.all([
    channel.addListener("navigation", async ({ id, value }) => channel.answer({ id, value: await staysInside(value) })),
    channel.addListener("permission", ({ id, value }) => channel.answer({ id, value: mayUseDevices(value, page.url) })),
    channel.addListener("progress", ({ value }) => onProgress(value)),
  ]);
  await channel.open(page);
  let closed: Promise<unknown> | undefined;
  return {
    reload: () => channel.reload(),
    async close() {
      closed ??= Promise.all([channel.close(), ...listeners.map((listener) => listener.remove())]);
      await closed;
    },
  };
}
