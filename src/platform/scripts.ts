import { RequestFailed } from "#/utils/request_failed";
import { isNative } from "./device";
import { inTime, NoReply, send } from "./http";

// A browser offers no second try for its own import(): it waits for a script that hangs until the app is closed, and older ones never
// ask again for one that failed. So the files are first fetched as any request is, with its time limit, and import() finds them in the
// browser's cache.

/** For each file, by address, the work on it that is done or under way. */
type Done = Map<string, Promise<unknown>>;
const fetched: Done = new Map();
const linked: Done = new Map();

/**
 * Imports a part of the app; the build puts this around every import(). `files` are the scripts and styles that it needs. It rejects with
 * `RequestFailed` when one of them does not come, and can then be called again.
 */
export async function importFetched<T>(load: () => Promise<T>, files: string[] = []): Promise<T> {
  const each = (done: Done, work: (address: string) => Promise<unknown>) =>
    Promise.all(files.map((file) => once(done, import.meta.env.BASE_URL + file, work)));
  try {
    if (!isNative) await each(fetched, fetchFile); // a phone has them all
    await each(linked, link);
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

async function fetchFile(address: string) {
  if (isNamed(address)) return;
  const { status } = await send({ method: "GET", url: address, headers: {} });
  if (status !== 200) throw new RequestFailed(`HTTP ${status} for ${address}`);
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
