import { registerPlugin } from "@capacitor/core";
import type { Ostrel } from "#/platform/ostrel";

const ostrel = registerPlugin<{ startVideo(request: object): Promise<unknown> }>("ostrel");

/** The bridge carries plain JSON, so an id too long for a number travels as its digits. */
export const startVideo = ({ operatorId, ...request }: Ostrel) =>
  ostrel.startVideo({ ...request, operatorId: typeof operatorId === "number" ? operatorId : String(operatorId) });
