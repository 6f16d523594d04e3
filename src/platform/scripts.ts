import { RequestFailed } from "#/utils/request_failed";
import { isNative } from "./device";
import { inTime, NoReply, send } from "./http";

// A browser offers no second try for its own import(): it waits for a script that hangs until the app is closed, and older ones never
// ask again for one that failed. So the files are first fetched as any request is, with its time limit, and import() finds them in the
// browser's cache.

/** The files that have come or are on their way, by address. */
const fetched = new Map<string, Promise<unknown>>();

/**
 * Imports a part of the app; the build puts this around every import(). `files` are the scripts and styles that it needs. It rejects with
 * `RequestFailed` when one of them does not come, and can then be called again.
 */
export async function importFetched<T>(load: () => Promise<T>, files: string[] = []): Promise<T> {
  try {
    await Promise.all(files.map((file) => fetchOnce(import.meta.env.BASE_URL + file)));
    return await inTime(load());
  } catch (error) {
    throw error instanceof NoReply ? new RequestFailed(error.message, { cause: error }) : error;
  }
}

function fetchOnce(address: string) {
  const known = fetched.get(address);
  if (known) return known;
  const coming = fetchFile(address).catch((error) => {
    fetched.delete(address);
    throw error;
  });
  fetched.set(address, coming);
  return coming;
}

async function fetchFile(address: string) {
  if (document.querySelector(`[href="${address}"], [src="${address}"]`)) return; // the page itself has named it
  if (!isNative) {
    const { status } = await send({ method: "GET", url: address, headers: {} });
    if (status !== 200) throw new RequestFailed(`HTTP ${status} for ${address}`);
  }
  if (address.endsWith(".css")) await inTime(addStyle(address));
}

const addStyle = (address: string) =>
  new Promise((resolve, reject) => {
    const link = Object.assign(document.createElement("link"), { rel: "stylesheet", crossOrigin: "", href: address });
    link.onload = resolve;
    link.onerror = () => {
      link.remove();
      reject(new Error(`${address} did not load`));
    };
    document.head.append(link);
  });
