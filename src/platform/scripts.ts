import { RequestFailed } from "#/utils/request_failed";
import { isNative } from "./device";
import { type HttpReply, inTime, NoReply, send } from "./http";

// A browser offers no second try for its own import(): it waits for a script that hangs until the app is closed, and older ones never
// ask again for one that failed. So the files are first fetched as any request is, with its time limit, and import() finds them in the
// browser's cache.

/** The app was updated on its server since it was opened here, and files that it was built with are gone. */
export class AppUpdated extends RequestFailed {}

/** For each file, by address, the work on it that is done or under way. */
type Done = Map<string, Promise<unknown>>;
const fetched: Done = new Map();
const linked: Done = new Map();

/**
 * Imports a part of the app; the build puts this around every import(). `files` are the scripts and styles that it needs. It rejects with
 * `RequestFailed` when one of them does not come, and can then be called again.
 */
export async function importFetched<T>(load: () => Promise<T>, files: string[] = []): Promise<T> {
  const addresses = files.map((file) => import.meta.env.BASE_URL + file);
  try {
    await fetchFiles(addresses);
    await Promise.all(addresses.map((address) => once(linked, address, link)));
    return await inTime(load());
  } catch (error) {
    throw error instanceof NoReply ? new RequestFailed(error.message, { cause: error }) : error;
  }
}

function once(done: Done, address: string, work: (address: string) => Promise<unknown>) {
  const known = done.get(address);
  if (known !== undefined) return known;
  const begun = work(address).catch((error) => {
    done.delete(address);
    throw error;
  });
  done.set(address, begun);
  return begun;
}

/** The page itself has named the file. */
const isNamed = (address: string) => document.querySelector(`[href="${address}"], [src="${address}"]`) !== null;

/** Fetches files of the app, which the browser's cache then has. A phone has them all. */
export async function fetchFiles(addresses: string[]) {
  if (isNative) return;
  try {
    await Promise.all(addresses.map((address) => once(fetched, address, fetchFile)));
  } catch (error) {
    throw error instanceof Gone && (await isUpdated()) ? new AppUpdated(error.message) : error;
  }
}

class Gone extends RequestFailed {}

async function fetchFile(address: string) {
  if (isNamed(address)) return;
  const ask = (cache?: RequestCache) => send({ method: "GET", url: address, headers: {}, cache });
  let reply = await ask();
  if (isPage(reply)) reply = await ask("reload"); // the cache may have kept what stood there for a moment
  if (reply.status === 404 || isPage(reply)) throw new Gone(`${address} is gone`);
  if (reply.status !== 200) throw new RequestFailed(`HTTP ${reply.status} for ${address}`);
}

/** Such as a sign-in to the network, a notice of maintenance, or the start page, which some hosts give for whatever they lack. */
const isPage = ({ status, text }: HttpReply) => status === 200 && /^\s*</.test(text);

/** Whether the server's start page is this app's, but begins with another script: its name changes with any file of the build. */
async function isUpdated() {
  const { status, text } = await send({ method: "GET", url: location.href, headers: {}, cache: "no-cache" });
  const scriptOf = (page: Document) => page.querySelector("script[type=module][src]")?.getAttribute("src");
  const page = new DOMParser().parseFromString(text, "text/html");
  const script = scriptOf(page);
  return status === 200 && page.title === document.title && !!script && script !== scriptOf(document);
}

/** Applies a style sheet, or has the browser read a script beside the others, ahead of its import(). */
async function link(address: string) {
  if (isNamed(address)) return;
  const isStyle = address.endsWith(".css");
  const rel = isStyle ? "stylesheet" : "modulepreload";
  const element = Object.assign(document.createElement("link"), { rel, crossOrigin: "", href: address });
  document.head.append(element);
  if (!isStyle) return;
  const applied = new Promise((resolve, reject) => {
    element.onload = resolve;
    element.onerror = () => reject(new RequestFailed(`${address} did not load`));
  });
  await inTime(applied).catch((error) => {
    element.remove();
    throw error;
  });
}
