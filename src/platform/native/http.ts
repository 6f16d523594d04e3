import { isAndroid } from "#/platform/device";
import { type HttpReply, type HttpRequest, NoReply } from "#/platform/http";

// Requests go through cordova-plugin-advanced-http, so backends need not allow the app's origin. Capacitor's own client would parse
// every JSON reply and lose the last digits of long numbers.

interface Response {
  /** The HTTP status or, below zero, why there is none. */
  status: number;
  headers?: Record<string, string>;
  /** The body of a success; null when it is empty. */
  data?: ArrayBuffer | null;
  /** The body of any other status, or what went wrong. */
  error?: unknown;
}
interface Client {
  sendRequest(url: string, options: object, done: (reply: Response) => void, failed: (reply: Response) => void): number;
  abort(request: number, done: () => void, failed: () => void): void;
  clearCookies(): void;
}

const TIMED_OUT = -4;

/**
 * When a connection that was used before breaks ahead of the reply, Android silently sends the request again, even a payment. So no
 * request may leave one open. On iOS the plugin makes a new one for each request by itself.
 */
const NO_REUSE = isAndroid ? { Connection: "close" } : {};

/** Cordova's plugins are in place once it says so; a listener that comes later is called at once. */
const ready = new Promise((resolve) => document.addEventListener("deviceready", resolve));

/** `limit` is how many milliseconds the backend may stay silent. */
export async function send(request: HttpRequest, limit: number, signal: AbortSignal): Promise<HttpReply> {
  await ready;
  const client = (globalThis as unknown as { cordova: { plugin: { http: Client } } }).cordova.plugin.http;
  // On iOS the plugin sets this header itself, and ours replaces it only if the capitalisation matches.
  const { "accept-language": language, ...others } = request.headers;
  const options = {
    method: request.method,
    headers: { ...others, ...(language && { "Accept-Language": language }), ...NO_REUSE },
    data: request.body ?? "",
    serializer: "utf8", // the text as it was signed, under our own content type
    responseType: "arraybuffer", // as "text" it is decoded by the charset that the reply names; a browser always reads UTF-8
    connectTimeout: limit / 1000,
    readTimeout: limit / 1000,
  };
  const reply = new Promise<HttpReply>((resolve, reject) => {
    const answer = ({ status, headers = {} }: Response, text: string) =>
      resolve({ status, statusText: "", headers, text });
    const id = client.sendRequest(
      request.url,
      options,
      (response) => answer(response, response.data ? new TextDecoder().decode(response.data) : ""),
      (response) => {
        const { status, error = "" } = response;
        // iOS reports a body that broke off as a failure with the status 200: that is no reply either.
        if (status >= 300) answer(response, String(error));
        else reject(new NoReply(status === TIMED_OUT ? "timeout" : "offline", String(error)));
      },
    );
    const ignore = () => {};
    signal.addEventListener("abort", () => client.abort(id, ignore, ignore));
  });
  // The plugin would keep a backend's cookies in the clear, beyond the sign-out. A browser sends the backends none.
  return reply.finally(() => client.clearCookies());
}
