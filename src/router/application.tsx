import { type Component, h, markRaw } from "vue";
import { withMask } from "#/overlay/loading_mask";
import { type Entry, type Look, open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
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

/** Loads a part of the app. If it does not come, the user is told, and the next call tries again. */
export async function loadPart<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    toast("页面加载失败，请检查网络后重试");
    throw error;
  }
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

let opening: string | null = null;

async function openPage<Params extends object, Result>(
  { text }: Path<Params, Result>,
  [params, options]: Given<Params>,
): Promise<Entry<Result> | undefined> {
  if (opening === text) return undefined; // the second of two quick taps
  opening = text;
  try {
    return showPage<Result>(await withMask(() => loadPage(text)), params, { ...options, path: text });
  } finally {
    opening = null;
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
