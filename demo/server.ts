/*
 * Runs one HTTP server that offers each request to the backend's `handle` first and turns to the
 * built app's folder only when that comes back falsy. Files are streamed, or gzipped once and kept
 * in `packed` for later requests. The caller gets the port in use, the backend's `faults` and a
 * way to stop listening.
 */
import { createReadStream, existsSync, readFileSync, statSync } from "node:fs";
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { extname, join, normalize } from "node:path";
import { gzipSync } from "node:zlib";
import { faults, handle } from "./backend";

const TYPES: Record<string, string> = {
  ".css": "text/css; charset=utf-8",
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".svg": "image/svg+xml",
  ".wasm": "application/wasm",
};

/** Serves a built app and the backends from one address. Resolves with the port once it listens. */
export async function serve(folder: string, port: number, host?: string) {
  const packed = new Map<string, Buffer>();
  const file = (request: IncomingMessage, url: string, response: ServerResponse) => {
    const path = join(folder, normalize(decodeURIComponent(url === "/" ? "/index.html" : url)));
    if (!path.startsWith(folder) || !existsSync(path) || !statSync(path).isFile()) {
      response.writeHead(404).end();
      return;
    }
    const type = TYPES[extname(path)];
    // Built files carry their content's hash in their names, so a browser may keep them for good.
    const keep = url.startsWith("/assets/") ? "public, max-age=31536000, immutable" : "no-cache";
    const headers = { "content-type": type ?? "application/octet-stream", "cache-control": keep };
    if (!type || !request.headers["accept-encoding"]?.includes("gzip")) {
      createReadStream(path).pipe(response.writeHead(200, headers));
      return;
    }
    const body = packed.get(path) ?? gzipSync(readFileSync(path));
    packed.set(path, body);
    response.writeHead(200, { ...headers, "content-encoding": "gzip" }).end(body);
  };

  const server = createServer(async (request, response) => {
    try {
      if (!(await handle(request, response)))
        file(request, new URL(request.url ?? "", "http://localhost").pathname, response);
    } catch (error) {
      console.error(error);
      // By now the headers may be out, so an error status can no longer be relied on; the
      // connection is cut instead.
      response.destroy();
    }
  });
  const listen = (at: number) =>
    new Promise<void>((resolve, reject) => {
      server.once("error", reject);
      server.listen(at, host, () => {
        // Taken off once the server listens: the promise is settled by then, and a later error
        // would vanish into `reject`.
        server.off("error", reject);
        resolve();
      });
    });
  for (let at = port; ; at++) {
    try {
      await listen(at);
      break;
    } catch (error) {
      // A taken port leads to the next one, up to port + 100: from 8000, the last try is 8100. Any
      // other error ends the search at once.
      if ((error as NodeJS.ErrnoException).code !== "EADDRINUSE" || at >= port + 100) throw error;
    }
  }
  return {
    port: (server.address() as AddressInfo).port,
    faults,
    close: () => {
      server.closeAllConnections();
      server.close();
    },
  };
}
