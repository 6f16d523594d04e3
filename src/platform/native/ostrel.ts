import { registerPlugin } from "@capacitor/core";
import type { Ostrel } from "#/platform/ostrel";

const ostrel = registerPlugin<{ startVideo(request: Ostrel): Promise<unknown> }>("ostrel");

export const startVideo = (request: Ostrel) => ostrel.startVideo({ ...request });
