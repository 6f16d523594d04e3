import { expect, test, vi } from "vitest";
import { signInAs } from "#/testing/sign_in";
import { answers } from "./backend";

type Request = (params: object) => Promise<unknown>;
const features = import.meta.glob<Record<string, Request>>("../src/api/network/requests/*.ts", { eager: true });

test("every request of the app has an answer", async () => {
  signInAs();
  let asked = "";
  vi.stubGlobal("fetch", async (url: string) => {
    asked = url.replace(/^\/backend\/(\w+)\/|\?.*$/g, (_, backend) => (backend ? `${backend} ` : ""));
    throw new TypeError("Failed to fetch");
  });
  const unanswered = [];
  for (const [name, request] of Object.values(features).flatMap((feature) => Object.entries(feature))) {
    asked = "nothing was sent";
    await request({}).catch(() => {});
    if (!(asked in answers)) unanswered.push(`${name}: ${asked}`);
  }
  expect(unanswered).toEqual([]);
});
