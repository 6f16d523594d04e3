import { expect, test } from "./journey";

test("once the window is wide, the panel signs in to the app beside it, hands it a code, and says why nothing is printed", async ({
  page,
}) => {
  await page.setViewportSize({ width: 1000, height: 800 });
  await page.goto("/backend/panel");
  await expect(page.getByText("窗口不够宽")).toBeVisible();
  await page.setViewportSize({ width: 1280, height: 800 });
  const app = page.frameLocator("iframe");
  await expect(app.getByPlaceholder("请输入密码")).toBeVisible();
  await page.getByRole("button", { name: /^餐厅/ }).click();
  await app.getByRole("button", { name: "扫码核销" }).click();
  await expect(app.getByRole("textbox")).toBeVisible();
  await page.getByText("券码", { exact: true }).click();
  await page.getByRole("button", { name: /生日赠饮券/ }).click();
  await expect(app.getByText("生日赠饮券")).toBeVisible();

  await page.getByRole("button", { name: "零售收款" }).click();
  await expect(page.getByText("没有出纸：小票机还没有连接到应用")).toBeVisible();
});

test("the panel takes no orders from another site, and sends no endless pushes", async ({ request }) => {
  const data = { alias: "S001", kind: "payment", count: 1e9 };
  const push = (headers = {}) => request.post("/backend/panel/push", { data, headers });
  expect((await push({ origin: "https://example.com" })).status()).toBe(403);
  expect((await push()).status()).toBe(204);
});
