import { type Component, h, markRaw } from "vue";
import { withMask } from "#/overlay/loading_mask";
import { type Entry, type Look, open, stack } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { AppUpdated } from "#/platform/scripts";
import { RequestFailed } from "#/utils/request_failed";
import type { Path, Route } from "./path";

let firstRoutes: Route[];
let loadTable: () => Promise<Route[]>;

/** Sets the routes that are available at once, and the loader of the full route table. */
export function configure(first: Route[], table: () => Promise<Route[]>) {
  firstRoutes = first;
  loadTable = table;
}

async function fetchPage(path: string): Promise<Component> {
  const isWanted = (route: Route) => route.path === path;
  const route = firstRoutes.find(isWanted) ?? (await loadTable()).find(isWanted);
  if (!route) throw new Error(`no page has the path ${path}`);
  return route.load();
}

let askToReopen: () => unknown = () => toast("应用已更新，请重新打开");

/** Sets what asks the user to open the app anew, once a part of it is gone from its server. */
export function followUpdates(ask: () => unknown) {
  askToReopen = ask;
}

/** Tells why a part of the app did not load: `text`, unless the app has been updated meanwhile. */
export function tellNotLoaded(error: unknown, text: string) {
  if (error instanceof AppUpdated) askToReopen();
  else toast(text);
}

/** Loads a part of the app. If it does not come, the user is told, and the next call tries again. */
export async function loadPart<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    tellNotLoaded(error, "页面加载失败，请检查网络后重试");
    throw error;
  }
}

export const pageOnTop = () => stack.filter((entry) => entry.isPage).pop();

/**
 * For what has to be read before another page or a sheet opens. If the user has gone back meanwhile, it does not open: the promise
 * rejects as for a failed request, and nothing is said.
 */
export async function whileHere<T>(work: Promise<T>): Promise<T> {
  const from = pageOnTop();
  const result = await work;
  if (from && !from.isOpen) throw new RequestFailed("the user has gone back");
  return result;
}

/** Loads a page's component. */
export const loadPage = (path: string) => loadPart(async () => markRaw(await fetchPage(path)));

/** Fetches pages before they are opened. A failure is not shown: opening the page tries again. */
export const preload = (paths: readonly Path[]) => Promise.allSettled(paths.map(({ text }) => fetchPage(text)));

interface Options {
  /** The new page replaces all that is open. */
  clearStack?: boolean;
  look?: Extract<Look, "page" | "rise">;
}
/** The arguments after the path. `params` is optional if the page has no required parameter. */
type Given<Params> = object extends Params ? [params?: Params, options?: Options] : [params: Params, options?: Options];

/** The page that is loading, and the one from which it was opened. */
let opening: { text: string; from: Entry | undefined } | null = null;

async function openPage<Params extends object, Result>(
  { text }: Path<Params, Result>,
  [params, options]: Given<Params>,
): Promise<Entry<Result> | undefined> {
  const from = pageOnTop();
  if (opening?.text === text && opening.from === from) return undefined; // the second of two quick taps
  const mine = { text, from };
  opening = mine;
  try {
    const view = await withMask(() => loadPage(text));
    if (from && !from.isOpen && !options?.clearStack) return undefined; // the user has gone back
    return showPage<Result>(view, params, { ...options, path: text });
  } finally {
    if (opening === mine) opening = null;
  }
}

/** Puts a page's component on the stack. */
export function showPage<Result>(
  view: Component,
  params: object = {},
  options?: Options & { path?: string },
): Entry<Result> {
  const entry: Entry<Result> = open<Result>({ look: "page", ...options, draw: () => h(view, { params, self: entry }) });
  return entry;
}

/** Opens a page. */
export async function push<Params extends object, Result>(path: Path<Params, Result>, ...given: Given<Params>) {
  await openPage(path, given);
}

/** Opens a page and waits until it closes: its result, or undefined when the user went back. */
export async function pushForResult<Params extends object, Result>(
  path: Path<Params, Result>,
  ...given: Given<Params>
): Promise<Result | undefined> {
  return (await openPage(path, given))?.result;
}
