import type { Page } from "@playwright/test";
import { enter, expect, loseRequest, STORE, signIn, test } from "./journey";

const failures: { name: string; arrange?: (page: Page) => Promise<unknown>; password?: string; said: RegExp }[] = [
  { name: "a wrong password", password: "654321", said: /账号或密码错误/ },
  {
    name: "a backend that is switched off",
    arrange: (page) => page.route("**/catering/login", (route) => route.abort("connectionrefused")),
    said: /网络连接失败/,
  },
  {
    name: "a backend with a fault",
    arrange: (page) => page.route("**/catering/login", (route) => route.fulfill({ status: 500 })),
    said: /Http status error \[500\]/,
  },
  {
    name: "a reply that is not JSON",
    arrange: (page) => page.route("**/catering/login", (route) => route.fulfill({ body: "<html>" })),
    said: /数据无法识别/,
  },
  {
    name: "a retail backend that refuses",
    arrange: (page) =>
      page.route("**/open/login", (route) =>
        route.fulfill({ json: { code: "FAILED", msg: "x", subMsg: "账号已停用" } }),
      ),
    said: /账号已停用/,
  },
];
for (const { name, arrange, password, said } of failures) {
  test(`${name} is told, and what was typed stays`, async ({ page }) => {
    await arrange?.(page);
    await page.goto("/");
    await enter(page, STORE, password);
    await expect(page.getByText(said)).toBeVisible();
    await expect(page.getByRole("status", { name: "加载中" })).toBeHidden();
    await expect(page.getByPlaceholder("请输入手机号或账号")).toHaveValue(STORE);
  });
}

test("a reply that does not come in thirty seconds ends the wait", async ({ page }) => {
  await page.clock.install();
  await page.route("**/catering/login", () => {});
  await page.goto("/");
  await enter(page, STORE);
  await expect(page.getByRole("status", { name: "加载中" })).toBeVisible();
  await page.clock.runFor(30_000);
  await expect(page.getByText("网络超时")).toBeVisible();
  await expect(page.getByRole("status", { name: "加载中" })).toBeHidden();
});

test("a printer that is switched off holds the sign-in up for seven seconds at most", async ({ page }) => {
  await page.goto("/");
  await page.waitForFunction(() => "savePrinter" in window);
  await page.evaluate(() => (window as unknown as { savePrinter: Function }).savePrinter("前台小票机", "DC:0D:30"));
  await page.clock.install();
  await page.reload();
  const waiting = page.getByRole("dialog");
  await expect(waiting).toBeVisible();
  await page.clock.runFor(7000);
  await expect(waiting).toBeHidden();
  await enter(page, STORE);
  await expect(page.getByTestId("received")).toBeVisible();
});

test("the voice switches outlive a restart, and signing out leaves nothing to go back to", async ({ page }) => {
  await signIn(page, STORE);
  await page.getByRole("button", { name: "我的" }).click();
  const receipts = page.getByRole("switch", { name: "收款语音播报" });
  const devices = page.getByRole("switch", { name: "设备语音播报" });
  await expect(receipts).toBeChecked();
  await expect(devices).not.toBeChecked();
  await receipts.click();
  await devices.click();
  await expect(devices).toBeChecked();

  await signIn(page, STORE);
  await page.getByRole("button", { name: "我的" }).click();
  await expect(receipts).not.toBeChecked();
  await expect(devices).toBeChecked();
  await loseRequest(page, "**/merchant/setApiAppPush");
  await devices.click();
  await expect(page.getByText("网络连接失败")).toBeVisible();
  await expect(devices).toBeChecked();

  await page.getByRole("button", { name: "退出账号" }).click();
  await page.getByRole("button", { name: "取消" }).click();
  await expect(page.getByRole("dialog")).toBeHidden();
  await page.getByRole("button", { name: "退出账号" }).click();
  await expect(page.getByText("确认退出APP吗？")).toBeVisible();
  await page.getByRole("button", { name: "确定" }).click();
  await expect(page.getByPlaceholder("请输入手机号或账号")).toHaveValue(STORE);
  await expect(receipts).toBeHidden();
  expect(await page.evaluate(() => history.state?.depth ?? 0)).toBe(0);
});
