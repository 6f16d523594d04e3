// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { send } from "./http";

vi.mock("#/platform/device", () => ({ isAndroid: true }));
document.dispatchEvent(new Event("deviceready"));

test("on Android not even a read leaves a connection open, over which a payment could be sent twice", async () => {
  const sendRequest = vi.fn((_url: string, _options: object, done: (response: object) => void) =>
    done({ status: 200 }),
  );
  vi.stubGlobal("cordova", { plugin: { http: { sendRequest, clearCookies() {} } } });
  await send({ method: "GET", url: "https://open.example/", headers: {} }, 1000, new AbortController().signal);
  expect(sendRequest.mock.calls[0]?.[1]).toMatchObject({ headers: { Connection: "close" } });
});

test.each([
  ["an error status is a reply", { status: 502, error: "网关错误" }, { status: 502, text: "网关错误" }],
  ["a body that broke off is none", { status: 200 }, { name: "NoReply", kind: "offline" }],
  ["silence is a timeout", { status: -4, error: "timed out" }, { name: "NoReply", kind: "timeout" }],
  ["no network", { status: -6, error: "no connection" }, { name: "NoReply", kind: "offline" }],
])("what the shell's client reports as a failure: %s", async (_, failure, outcome) => {
  const sendRequest = (...[, , , failed]: [string, object, unknown, (response: object) => void]) => failed(failure);
  vi.stubGlobal("cordova", { plugin: { http: { sendRequest, clearCookies() {} } } });
  const reply = send({ method: "GET", url: "https://open.example/", headers: {} }, 1000, new AbortController().signal);
  expect(await reply.catch((error) => error)).toMatchObject(outcome);
});
