import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { Global } from "#/global";
import { BaseResp } from "#/model/base_resp";
import { masked } from "#/overlay/loading_mask";
import { toast, toasts } from "#/overlay/toast";
import { signInAs } from "#/testing/sign_in";
import { changeCount } from "#/utils/changes";
import { isActingSince, nextMoment } from "#/utils/guarded";
import { RequestFailed, SignInRefused } from "#/utils/request_failed";

const fetched = vi.fn<(url: string, request: RequestInit) => Promise<Response>>();
/**
 * The default answer is built anew for each call, because the body of a Response can be read only
 * once.
 */
const reply = (json: unknown, status = 200) => Promise.resolve(new Response(JSON.stringify(json), { status }));

/** Imports the client as it would be in a build with these addresses. */
async function client() {
  // The addresses are constants read while their module loads, so they must be in place before the
  // import. Some end in "/" and some do not, which lets the first test see that joining a path
  // leaves exactly one.
  vi.stubEnv("VITE_BASE_URL", "https://open.example/api/");
  vi.stubEnv("VITE_LS_BASE_URL", "https://retail.example/");
  vi.stubEnv("VITE_CY_BASE_URL", "https://catering.example");
  vi.stubEnv("VITE_EPS_BASE_URL", "https://gateway.example/");
  return import("./network_helper");
}
const sent = () => {
  // Looks at the latest request only, so it has to be called before the next one goes out.
  const [url, { headers, body }] = fetched.mock.lastCall!;
  return { url, headers: headers as Record<string, string>, body: body as string };
};

beforeEach(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  vi.stubGlobal("fetch", fetched);
  fetched.mockImplementation(() => reply({ code: "SUCCESS", msg: "" }));
  // Every credential here contains "secret", so the console test can look for that one word.
  signInAs({ retail: { key: "secret-key", partnerId: "P" }, catering: { client_key: "secret" } });
  Global.appVersion = "1.2.3";
  Global.userName = "13800000001";
});
afterEach(() => vi.unstubAllGlobals());

test("each kind of request carries its own address, headers and body, whatever came before", async () => {
  const { espPost, post, postJson } = await client();

  await post(
    BaseResp,
    "/goods/list",
    { key: "secret-key", a: 'x\n"y"', b: null, c: 2 },
    { baseUrl: "https://retail.example/" },
  );
  const form = sent();
  expect(form.url).toBe("https://retail.example/goods/list");
  expect(Object.keys(form.headers)).toEqual(["accept-language", "content-type", "version", "source"]);
  expect(form.headers).toMatchObject({ "accept-language": "zh-cn", version: "1.2.3", source: "3" });
  const boundary = form.headers["content-type"]?.replace("multipart/form-data; boundary=", "");
  const field = (name: string) => `--${boundary}\r\ncontent-disposition: form-data; name="${name}"\r\n\r\n`;
  // The text must appear as one unbroken piece: b is null and leaves no field between a and c, and
  // the line break and quotes in a arrive unescaped, just as they were signed.
  expect(form.body).toMatch(`${field("a")}x\n"y"\r\n${field("c")}2\r\n${field("sign")}`);

  await postJson(BaseResp, "/table/list", { page: 1 });
  const json = sent();
  expect(json.url).toBe("https://catering.example/table/list");
  expect(Object.keys(json.headers).sort()).toEqual(["client-id", "client-sign", "client-time", "content-type"]);
  expect(json.body).toBe('{"page":1}');

  await espPost(BaseResp, "/eps/base/gateway.in", { b: 1 }, "order.create");
  const gateway = sent();
  expect(gateway.url).toBe("https://gateway.example/eps/base/gateway.in");
  const { head, body } = JSON.parse(gateway.body);
  expect(Object.keys(head)).toEqual(["service", "login_name", "partner_id", "sign"]);
  // The gateway's head travels twice, in the JSON and as HTTP headers, and both must agree.
  expect(gateway.headers).toEqual({ ...head, "content-type": "application/json; charset=utf-8" });
  expect(body).toEqual({ b: 1 });

  await post(BaseResp, "login", { ids: [2, 1], key: "k" }, { useJsonRequest: true });
  expect(sent().url).toBe("https://open.example/api/login");
  // The catering request before this one set a client-id, and none of it may linger. The ids go
  // out as [1, 2], in the order in which they are signed.
  expect(sent().headers["client-id"]).toBeUndefined();
  expect(JSON.parse(sent().body)).toMatchObject({ ids: [1, 2] });
});

test("a failure is told once, ends the mask and reaches no caller as a reply", async () => {
  const { post, espPost } = await client();
  // Four ways to fail: a bad status, no connection, a reply that is not JSON, and JSON whose msg
  // has the wrong type.
  const cases: [() => Promise<Response>, RegExp][] = [
    [() => reply({}, 500), /Http status error \[500\]/],
    [() => Promise.reject(new TypeError("Failed to fetch")), /^网络连接失败，请检查网络$/],
    [() => Promise.resolve(new Response("<html>")), /无法识别/],
    [() => reply({ code: "SUCCESS", msg: 5 }), /无法识别/],
  ];
  for (const [answer, said] of cases) {
    fetched.mockImplementation(answer);
    await expect(post(BaseResp, "x", {}, { requestLoading: true })).rejects.toThrow(RequestFailed);
    expect(toasts.current?.text).toMatch(said);
    expect(masked.value).toBe(0);
  }
  // The message goes when the same request, tried again, gets through.
  fetched.mockImplementation(() => reply({ code: "SUCCESS", msg: "" }));
  // Success of another request leaves the message standing; only "x" itself getting through takes
  // it away.
  await post(BaseResp, "other", {});
  expect(toasts.current).not.toBeNull();
  await post(BaseResp, "x", {});
  expect(toasts.current).toBeNull();
  // A payment whose body cannot be built is not sent at all.
  fetched.mockClear();
  // JSON has no form for NaN. The calls were cleared just before, so the check below counts this
  // request alone.
  await expect(espPost(BaseResp, "pay", { amount: Number.NaN }, "pay")).rejects.toThrow(RequestFailed);
  expect(fetched).not.toHaveBeenCalled();
});

test("a plain get fails like a post, but without a message", async () => {
  const { get } = await client();
  // An earlier test may have left a toast, so the check is that it stays the same, not that there
  // is none.
  const shown = toasts.current;
  fetched.mockImplementation(() => reply({}, 500));
  await expect(get(BaseResp, "x", "https://mall.example")).rejects.toThrow(RequestFailed);
  expect(toasts.current).toBe(shown);
});

test("another good status is told, and its reply still used", async () => {
  const { post } = await client();
  fetched.mockImplementation(() => reply({ code: "SUCCESS", msg: "" }, 201));
  await expect(post(BaseResp, "x", {})).resolves.toMatchObject({ code: "SUCCESS" });
  expect(toasts.current?.text).toBe("HTTP 201");
});

test("no secret reaches the console, with or without debug output", async () => {
  const { post } = await client();
  const LogUtil = await import("#/utils/log_util");
  // Debug output is on during the request, and finding userName in the lines proves that the
  // parameters were printed. Without that, a silent console would pass the test as well.
  LogUtil.init({ isDebug: true });
  fetched.mockImplementation(() => reply({ code: "SUCCESS", msg: "", data: { key: "secret-key", token: "secret" } }));
  await post(BaseResp, "login", { userName: "u", passWord: "secret-word", key: "secret-key" });
  LogUtil.init({ isDebug: false });
  const lines = vi.mocked(console.log).mock.calls.flat().join("\n");
  expect(lines).toContain("userName");
  expect(lines).not.toContain("secret");
});

test("a change holds its page, counts unless it is refused, and is lost when its reply has no code", async () => {
  const { postChange } = await client();
  const change = (json: object) => {
    fetched.mockImplementation(() => reply(json));
    return postChange(BaseResp, "refund", {});
  };
  const [before, opened] = [changeCount(), nextMoment()];
  const refused = change({ code: "FAILED" });
  // Has to be looked at before the await, while the request is still under way.
  expect(isActingSince(opened)).toBe(true);
  await refused;
  expect(changeCount()).toBe(before);
  await change({ code: "SUCCESS" });
  await expect(change({ msg: "" })).rejects.toThrow(RequestFailed);
  // The refusal adds nothing and the success adds one. The reply without a code adds one too,
  // though its promise rejects, since nothing in it says that the change was refused: before + 2.
  expect([changeCount(), isActingSince(opened)]).toEqual([before + 2, false]);
});

test("a change for which the sign-in is not accepted is refused, and a look-up fails; both tell the user to sign in again", async () => {
  const { post, postChange, postJsonChange } = await client();
  const before = changeCount();
  fetched.mockImplementation(() => reply({}, 401));
  // A change resolves with an ordinary FAILED reply, so its caller can treat it like any other
  // refusal, and the count stays put. The look-up below rejects instead, and its message is
  // expected even with `quiet` set.
  for (const change of [postChange, postJsonChange])
    await expect(change(BaseResp, "pay", {})).resolves.toMatchObject({
      code: "FAILED",
      msg: expect.stringContaining("重新登录"),
    });
  expect(changeCount()).toBe(before);
  await expect(post(BaseResp, "pay/query", {}, { quiet: true })).rejects.toThrow(SignInRefused);
  expect(toasts.current?.text).toMatch("重新登录");
});

test("a failed read lets the word of a success run out first", async () => {
  // The clock is replaced before the toast appears, so that the toast's time runs on it. Real
  // timers come back even if an expectation fails.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { post } = await client();
  toast("退款成功");
  fetched.mockRejectedValue(new TypeError("Failed to fetch"));
  await expect(post(BaseResp, "bill/detail", {})).rejects.toThrow();
  // The request has already failed here, but its message waits its turn until the clock moves on.
  expect(toasts.current?.text).toBe("退款成功");
  vi.advanceTimersByTime(2000);
  expect(toasts.current?.text).toMatch("网络连接失败");
});
