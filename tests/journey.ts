import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { test as base, expect, type Frame, type Page, type Route } from "@playwright/test";

type Demo = { port: number; faults: string[]; close(): void };

/** Serves a build with a demo backend of its own: loaded anew, it remembers nothing of what others did. */
export async function serve(build: string): Promise<Demo> {
  const demo = await import(`${pathToFileURL("build/demo/server.js")}?${Math.random()}`);
  return demo.serve(resolve("build", build), 0, "127.0.0.1");
}

/** What the browser notes of the app's requests: how many are open, and how many of those the journey holds back. */
declare const traffic: { open: number; held: number; ignoresTap: boolean };

/** Runs in the browser. A request is open until its response has been read. */
function countRequests() {
  Object.assign(window, { traffic: { open: 0, held: 0, ignoresTap: false } });
  // The app stops a tap at the window, so that it never reaches the document.
  const noteTap = (at: EventTarget, ignoresTap: boolean) =>
    at.addEventListener("click", () => Object.assign(traffic, { ignoresTap }), true);
  noteTap(window, true);
  noteTap(document, false);
  const counted = <T>(work: Promise<T>) => {
    traffic.open++;
    return work.finally(() => {
      if (--traffic.open === 0) traffic.held = 0;
    });
  };
  const [send, read] = [window.fetch, Response.prototype.text];
  window.fetch = (...request) => counted(send(...request));
  Response.prototype.text = function () {
    return counted(read.call(this));
  };
}

/**
 * Waits until every request is answered and no page or sheet is on its way. Before that, a locator may match on the page below, and a
 * restart or a new route may catch a request of the step before. What `holdRequest` holds is not waited for, nor is its mask.
 */
export async function settled(page: Page) {
  const isSettled = () =>
    typeof traffic === "undefined" ||
    (traffic.open <= traffic.held && (traffic.held > 0 || !document.querySelector("#app > [aria-label=加载中]")));
  await page.waitForFunction(isSettled, null, { polling: 10, timeout: 20_000 });
}

/** Makes a page wait as a user would. Call it for the page of another till. */
export async function prepare(page: Page) {
  await page.addInitScript(countRequests);
  const { goto, reload, goBack } = Object.getPrototypeOf(page) as Page;
  page.goto = (...given) => settled(page).then(() => goto.apply(page, given));
  page.reload = (...given) => settled(page).then(() => reload.apply(page, given));
  page.goBack = (...given) => settled(page).then(() => goBack.apply(page, given));
  // A button that has just come under the finger takes no taps for 0.7 s. No other tap may be lost, nor one after that.
  const frame = page.mainFrame();
  const { click } = Object.getPrototypeOf(frame) as Frame;
  frame.click = async (...given) => {
    await click.apply(frame, given);
    if (!(await page.evaluate(() => traffic.ignoresTap))) return;
    await page.waitForTimeout(800);
    await click.apply(frame, given);
    expect(await page.evaluate(() => traffic.ignoresTap), `a tap on ${given[0]} is lost`).toBe(false);
  };
}

/**
 * Journeys through the running app, each with a backend of its own. A journey fails on an uncaught error in the app, and on a request
 * for which the backend has no answer. A restart and the back key wait until the app has `settled`.
 */
export const test = base.extend<{ demo: Demo }>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the fixtures wanted from the pattern
  demo: async ({}, use) => {
    const demo = await serve("app-test");
    await use(demo);
    demo.close();
    expect(demo.faults, "requests that the demo backend did not answer").toEqual([]);
  },
  page: async ({ page }, use) => {
    const errors: string[] = [];
    page.on("pageerror", (error) => errors.push(String(error)));
    page.on("console", (message) => {
      // The crash guard writes here. The browser's own lines about failed requests have no arguments.
      if (message.type() === "error" && message.args().length) errors.push(message.text());
    });
    await prepare(page);
    await use(page);
    expect(errors, "uncaught errors").toEqual([]);
  },
  baseURL: ({ demo }, use) => use(`http://localhost:${demo.port}`),
});
export { expect };

export const STORE = "13800000001";
export const HEAD_OFFICE = "13800000002";
export const SHOP = "13800000003";
/** Works in the store, without any of the rights over members. */
export const CLERK = "13800000004";

/** The page, sheet or dialog that lies on top. */
export const top = (page: Page) => page.locator("[data-entry]:not(.move-leave-active)").last();
export const button = (page: Page, name: string | RegExp) => top(page).getByRole("button", { name, exact: true });
/** Presses a button, and waits for what that brings. */
export async function tap(page: Page, name: string | RegExp) {
  await settled(page);
  await button(page, name).click();
  await settled(page);
}
/** Two taps where one was meant. What the first one brings is there by the second. */
export const IN_HASTE = { delay: 100 };
export const heading = (page: Page, name: string) => top(page).getByRole("heading", { name, exact: true });
export const firstCard = (page: Page) => top(page).getByRole("article").first();
/** The toast, or the loading mask, with this text. */
export const toast = (page: Page, text: string | RegExp) => page.getByRole("status").filter({ hasText: text });

export async function shows(page: Page, text: string | RegExp) {
  await settled(page);
  await expect(top(page).getByText(text).first()).toBeVisible();
}

/** Types a code into the scanner that is open. `kind` is what its field asks for. */
export async function enterCode(page: Page, code: string, kind = "条码") {
  await settled(page);
  await top(page).getByPlaceholder(`也可以手动输入${kind}`).fill(code);
  await page.keyboard.press("Enter");
  await settled(page);
}

/** Types a name and a password and presses 登录. */
export async function enter(page: Page, userName: string, password = "123456") {
  await page.getByPlaceholder("请输入手机号或账号").fill(userName);
  await page.getByPlaceholder("请输入密码").fill(password);
  await page.getByRole("button", { name: "登录", exact: true }).click();
}

/** Opens the app and signs in; the home is on screen with its first figures. */
export async function signIn(page: Page, userName: string) {
  await page.goto("/");
  await enter(page, userName);
  await expect(page.getByTestId("received")).toHaveText(/^\d+\.\d\d\/\d+$/);
  await settled(page);
}

/** Opens any page by its path, with what it is given. */
export async function openPage(page: Page, path: string, params: object = {}) {
  await settled(page);
  await page.evaluate(([at, given]) => (window as unknown as Door).openPage(at, given), [path, params] as const);
  await settled(page);
}

interface Door {
  openPage(path: string, params: object): Promise<void>;
}

/** Takes over the next request to a path, and none that an earlier step has still to send. */
async function onNextRequest(page: Page, path: string, handle: (route: Route) => unknown) {
  await settled(page);
  await page.route(path, handle, { times: 1 });
}

/** The next request to a path never reaches the backend. */
export const loseRequest = (page: Page, path: string) => onNextRequest(page, path, (route) => route.abort());

/** The next request to a path waits until the journey lets it continue, or aborts it. */
export async function holdRequest(page: Page, path: string) {
  const route = await new Promise<Route>((resolve) => void page.route(path, resolve, { times: 1 }));
  await page.evaluate(() => traffic.held++);
  return route;
}

/** The backend carries out the next request to a path, but its response is lost. */
export const loseAnswer = (page: Page, path: string) =>
  onNextRequest(page, path, async (route) => {
    await route.fetch();
    await route.abort();
  });

/**
 * A hardware scanner types the code and Enter. The keys carry their own times, so a busy machine does not make them a person's,
 * and a fast one does not join them to what was typed before.
 */
export async function scan(page: Page, code: string) {
  await settled(page);
  const devtools = await page.context().newCDPSession(page);
  const start = Date.now() / 1000 + 0.4;
  const keys = [
    ...[...code].map((key) => ({ key, text: key })),
    { key: "Enter", text: "\r", windowsVirtualKeyCode: 13 },
  ];
  for (const [i, key] of keys.entries()) {
    for (const type of ["keyDown", "keyUp"] as const) {
      await devtools.send("Input.dispatchKeyEvent", { type, ...key, timestamp: start + i / 1000 });
    }
  }
  await devtools.detach();
  // A key that follows sooner would belong to the scan, or be its line feed.
  await page.waitForTimeout(start * 1000 + keys.length + 150 - Date.now());
}
