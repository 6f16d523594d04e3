import type { IncomingMessage, ServerResponse } from "node:http";
import { renderSVG } from "uqr";
import logo from "../../src/resource/icons/logo.svg?raw";
import theme from "../../src/resource/theme.css?raw";
import { ACCOUNTS, homeStoreOf } from "../data/accounts";
import appFrame from "./app_frame.js?raw";
import type { PanelFeature, Visitor } from "./feature";
import { pushOf } from "./messages";
import css from "./page.css?raw";
import html from "./page.html?raw";
import script from "./page.js?raw";
import { type Line, printed, type Row, statement } from "./paper";

const features = Object.values(import.meta.glob<PanelFeature>("./features/*.ts", { eager: true, import: "default" }));
const CODES = new Map(features.flatMap((feature) => Object.entries(feature.codes ?? {})));
const EVENTS = new Map(features.flatMap((feature) => Object.entries(feature.events ?? {})));

/** An open window of the app. */
interface App {
  alias: string | null;
  stream: ServerResponse | null;
}
const apps = new Map<string, App>();

const printer = {
  name: "前台小票机",
  address: "DC:0D:30:8A:41:27",
  isOn: true,
  hasPaper: true,
  app: null as App | null,
};

/** The open panels, and what they show: to a panel that opens late, from the start. */
const panels = new Set<ServerResponse>();
const shown: { event: string; data: object }[] = [];
const MOST = 120;

const send = (to: ServerResponse | null, event: string, data: unknown) =>
  to?.write(`event: ${event}\ndata: ${JSON.stringify(data)}\n\n`);

function show(event: string, data: object) {
  const entry = { event, data: { ...data, time: Date.now() } };
  shown.push(entry);
  if (shown.length > MOST) shown.shift();
  for (const panel of panels) send(panel, entry.event, entry.data);
}

/** A paper comes out of a printer, whole or torn where the printer stopped. */
export const showPaper = (from: string, rows: Row[], isTorn = false) => show("paper", { from, rows, isTorn });

const aliasOf = (account: (typeof ACCOUNTS)[number]) => account.merchant.merchantCode.replaceAll("_", "");

const accountOf = (alias: string | null) => ACCOUNTS.find((account) => aliasOf(account) === alias);

/** The merchant that the panel has chosen; before anybody has signed in, the first. */
function visitorOf(alias: string | null): Visitor {
  const account = accountOf(alias) ?? ACCOUNTS[0]!;
  return { account, store: homeStoreOf(account) };
}

/** What the panel offers. It never changes. */
const offers = {
  accounts: ACCOUNTS.map(({ userName, password, title }) => ({ userName, password, title })),
  codes: [...CODES.keys()].sort((a, b) => Number(b === "付款码") - Number(a === "付款码")),
  events: [...EVENTS.keys()],
};

/** Who is signed in, and how the printer stands. */
function state() {
  const aliases = new Set([...apps.values()].filter(({ stream }) => stream).map(({ alias }) => alias));
  const merchants = [...aliases].flatMap((alias) => {
    const account = accountOf(alias);
    return account ? { alias, name: account.merchant.merchantName, isCatering: account.version === "4" } : [];
  });
  return { merchants, printer: { name: printer.name, isOn: printer.isOn, isConnected: printer.app !== null } };
}
function stateChanged() {
  for (const panel of panels) send(panel, "state", state());
}

/** The printer serves one app at a time. */
function connectPrinter(app: App | null) {
  if (printer.app !== app) send(printer.app?.stream ?? null, "printer", 0);
  printer.app = app;
  send(app?.stream ?? null, "printer", 1);
  stateChanged();
}

const ROWS_AT_ONCE = 5;
const pause = () => new Promise((resolve) => setTimeout(resolve, 20));

/** Takes the paper out of the receipt printer, or puts some in. */
export function changePaper(): boolean {
  printer.hasPaper = !printer.hasPaper;
  return printer.hasPaper;
}

/** Prints row by row; false: there is no paper, or the printer went off in the midst of it. */
async function print(app: App, lines: Line[]): Promise<boolean> {
  if (!printer.hasPaper) return false;
  const rows = printed(lines);
  for (let done = 0; done < rows.length; done += ROWS_AT_ONCE) {
    if (printer.app !== app) {
      if (done) showPaper(printer.name, rows.slice(0, done), true);
      return false;
    }
    await pause();
  }
  showPaper(printer.name, rows);
  return true;
}

type Body = ReturnType<typeof JSON.parse>;

/** What the app asks of the device that it takes the panel for. False: it could not be done. */
const forApp: Record<string, (app: App, body: Body) => unknown> = {
  alias(app, alias) {
    app.alias = alias;
    stateChanged();
  },
  connect(app, { address }) {
    if (printer.isOn && address === printer.address) connectPrinter(app);
  },
  disconnect(app) {
    if (printer.app === app) connectPrinter(null);
  },
  print: (app, { data }) => print(app, data),
  taldor: (_, { data }) => showPaper("内置打印机", statement(JSON.parse(data))),
  say: (_, text) => show("said", { text }),
  notify: (_, notice) => show("notice", notice),
};

const MOST_PUSHES = 50;
/** The pushes for which the app prints. */
const PRINTING = new Set(["mallOrder", "retailPayment"]);

/** The panel's own buttons. */
const forPanel: Record<string, (body: Body) => void> = {
  push({ alias, kind, count }) {
    const { account } = visitorOf(alias);
    const devices = [...apps.values()].filter((app) => app.alias === alias);
    for (let i = 0; i < Math.min(count, MOST_PUSHES); i++) {
      const push = pushOf(kind, account);
      for (const { stream } of devices) send(stream, "push", push);
    }
    if (PRINTING.has(kind) && !devices.includes(printer.app as App)) {
      show("note", { text: `没有出纸：小票机${printer.isOn ? "还没有连接到应用" : "已关机"}` });
    }
  },
  event({ alias, name }) {
    const text = EVENTS.get(name)?.(visitorOf(alias));
    if (text) show("note", { text });
  },
  tap(payload) {
    for (const { stream } of apps.values()) send(stream, "tap", payload);
  },
  power(isOn) {
    printer.isOn = isOn;
    connectPrinter(isOn ? printer.app : null);
  },
  /** Connects the printer to the window that was opened last, if possible a signed-in one, or leaves it alone. */
  pair(isWanted) {
    const open = [...apps.values()].filter(({ stream }) => stream);
    const app = open.filter(({ alias }) => alias !== null).at(-1) ?? open.at(-1);
    connectPrinter((isWanted && printer.isOn && app) || null);
  },
  clear() {
    shown.length = 0;
    for (const panel of panels) send(panel, "clear", null);
  },
};

const files: Record<string, [type: string, text: string]> = {
  "": ["text/html", html],
  "logo.svg": ["image/svg+xml", logo],
  "theme.css": ["text/css", theme],
  "page.css": ["text/css", css],
  "page.js": ["text/javascript", script],
  "app_frame.js": ["text/javascript", appFrame],
};

function openStream(response: ServerResponse, onClose: () => void) {
  response.writeHead(200, { "content-type": "text/event-stream", "cache-control": "no-cache" });
  response.on("close", onClose);
}

/** Browsers name the page from which a request comes, unless it is a plain get from the same site. */
function isFromAnotherSite({ headers: { origin, host } }: IncomingMessage) {
  return origin !== undefined && origin !== `http://${host}` && origin !== `https://${host}`;
}

/** Answers the panel's page and, under "app/", the apps that take it for their device. */
export async function handlePanel(request: IncomingMessage, response: ServerResponse, url: URL, body: string) {
  const path = url.pathname.replace(/^\/backend\/panel\/?/, "");
  if (isFromAnotherSite(request)) return void response.writeHead(403).end();
  const [, action] = /^app\/(\w+)$/.exec(path) ?? [];
  if (action) return handleApp(response, action, url.searchParams.get("app") ?? "", body);

  if (path === "events") {
    openStream(response, () => panels.delete(response));
    panels.add(response);
    send(response, "clear", null); // a panel that comes back starts anew
    send(response, "offers", offers);
    send(response, "state", state());
    for (const { event, data } of shown) send(response, event, data);
  } else if (path === "codes") {
    const codes = CODES.get(url.searchParams.get("kind") ?? "")?.(visitorOf(url.searchParams.get("alias"))) ?? [];
    response.writeHead(200, { "content-type": "application/json" }).end(JSON.stringify(codes));
  } else if (path === "qr") {
    const text = (url.searchParams.get("text") ?? "").slice(0, 500);
    response.writeHead(200, { "content-type": "image/svg+xml" }).end(renderSVG(text, { border: 2 }));
  } else if (path === "printers") {
    const { name, address, isOn } = printer;
    response.end(JSON.stringify(isOn ? [{ name, address, type: 0, connected: false }] : []));
  } else if (files[path]) {
    const [type, text] = files[path];
    response.writeHead(200, { "content-type": `${type}; charset=utf-8` }).end(text);
  } else if (forPanel[path] && request.method === "POST") {
    forPanel[path](JSON.parse(body));
    response.writeHead(204).end();
  } else {
    response.writeHead(404).end();
  }
}

async function handleApp(response: ServerResponse, action: string, id: string, body: string) {
  const app = apps.get(id) ?? { alias: null, stream: null };
  apps.set(id, app);
  if (action === "events") {
    app.stream = response;
    openStream(response, () => {
      app.stream = null;
      if (printer.app === app) connectPrinter(null);
      else stateChanged();
    });
    send(response, "printer", printer.app === app ? 1 : 0);
    stateChanged();
    return;
  }
  const done = await forApp[action]?.(app, JSON.parse(body));
  response.end(JSON.stringify(done !== false));
}
