import { resolve } from "node:path";
import { test as base, expect, type Page } from "@playwright/test";

type Demo = { port: number; close(): void };

/** Journeys through the running app. Each worker has a backend of its own, which remembers what its journeys did. */
export const test = base.extend<object, { demo: Demo }>({
  demo: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the fixtures wanted from the pattern
    async ({}, use) => {
      const { serve } = await import(resolve("build/demo/server.js"));
      const demo: Demo = await serve(resolve("build/app-test"), 0);
      await use(demo);
      demo.close();
    },
    { scope: "worker" },
  ],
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
