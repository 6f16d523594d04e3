import { isNative } from "./device";

export interface HttpRequest {
  method: "GET" | "POST";
  url: string;
  headers: Record<string, string>;
  body?: string;
  /** How a browser uses its cache. */
  cache?: RequestCache;
}
export interface HttpReply {
  status: number;
  statusText: string;
  headers: Record<string, string>;
  text: string;
}

/** No reply came. */
export class NoReply extends Error {
  override name = "NoReply";
  constructor(
    readonly kind: "timeout" | "offline",
    message: string,
  ) {
    super(message);
  }
}

const LIMIT = 30_000;

/** Rejects with `NoReply` when the work takes longer than a reply may. */
export async function inTime<T>(work: Promise<T>, limit = LIMIT, onLate = () => {}): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new NoReply("timeout", `Receiving data timeout[${limit}ms]`));
      onLate();
    }, limit);
  });
  try {
    return await Promise.race([work, late]);
  } finally {
    clearTimeout(timer);
  }
}

/** Sends a request and reads its reply as text: thirty seconds until the reply starts, thirty more until it is whole. */
export async function send(request: HttpRequest): Promise<HttpReply> {
  const stop = new AbortController();
  const patiently = async <T>(work: Promise<T>, limit?: number): Promise<T> => {
    try {
      return await inTime(work, limit, () => stop.abort());
    } catch (error) {
      throw error instanceof NoReply
        ? error
        : new NoReply("offline", error instanceof Error ? error.message : String(error));
    }
  };
  // The native client does not stream, so one timeout covers both.
  if (isNative)
    return patiently(
      import("./native/http").then((native) => native.send(request, LIMIT, stop.signal)),
      2 * LIMIT,
    );
  const { url, ...rest } = request;
  const reply = await patiently(fetch(url, { ...rest, signal: stop.signal }));
  const text = await patiently(reply.text());
  return { status: reply.status, statusText: reply.statusText, headers: Object.fromEntries(reply.headers), text };
}
