import { isDemo } from "./device";

// The demo backend's panel stands in for what a browser lacks: printers, a push service, a tray for notifications. A build for real
// backends never calls it.

const self = Math.random().toString(36).slice(2);
const address = (what: string) => `/backend/panel/app/${what}?app=${self}`;

let events: EventSource | undefined;

/** Subscribes to the panel's events. */
export function hear<T>(event: string, listener: (data: T) => void) {
  if (!isDemo) return;
  events ??= new EventSource(address("events"));
  events.addEventListener(event, ({ data }) => listener(JSON.parse(data)));
}

const lines = new Map<string, Promise<unknown>>();

/** Sends a message to the panel, after the earlier ones of its kind. Rejects when the panel does not accept it. */
export function tell(what: string, data: unknown = null): Promise<void> {
  if (!events) return Promise.resolve(); // no panel is connected
  const told = (lines.get(what) ?? Promise.resolve()).then(async () => {
    const reply = await fetch(address(what), { method: "POST", body: JSON.stringify(data) });
    if (!(await reply.json())) throw new Error(`the panel took no "${what}"`);
  });
  const settled = told.catch(() => {});
  lines.set(what, settled);
  return told;
}
