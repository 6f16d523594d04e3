import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { test as base, expect, type Page } from "@playwright/test";

type Demo = { port: number; close(): void };

/** Serves a build with a demo backend of its own: loaded anew, it remembers nothing of what others did. */
export async function serve(build: string): Promise<Demo> {
  const demo = await import(`${pathToFileURL("build/demo/server.js")}?${Math.random()}`);
  return demo.serve(resolve("build", build), 0);
}

/** Journeys through the running app, each with a backend of its own. */
export const test = base.extend<{ demo: Demo }>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the fixtures wanted from the pattern
  demo: async ({}, use) => {
    const demo = await serve("app-test");
    await use(demo);
    demo.close();
  },
  baseURL: ({ demo }, use) => use(`http://localhost:${demo.port}`),
});
export { expect };

export const STORE = "13800000001";
export const HEAD_OFFICE = "13800000002";
export const SHOP = "13800000003";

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
}

/** Opens any page by its path, with what it is given. */
export const openPage = (page: Page, path: string, params: object = {}) =>
  page.evaluate(([at, given]) => (window as unknown as Door).openPage(at, given), [path, params] as const);

interface Door {
  openPage(path: string, params: object): Promise<void>;
}

/** The next request to a path is done, and nobody hears of it. */
export const loseAnswer = (page: Page, path: string) =>
  page.route(
    path,
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
