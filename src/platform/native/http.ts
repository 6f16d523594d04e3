import { registerPlugin } from "@capacitor/core";
import type { HttpReply, HttpRequest } from "#/platform/http";

/**
 * A channel of the app's own: backends need not allow the app's origin, and a reply comes as text. The shell's own client would
 * parse it and lose the last digits of long numbers.
 */
const http = registerPlugin<{ send(request: HttpRequest): Promise<HttpReply> }>("text_http");

export const send = (request: HttpRequest) => http.send(request);
