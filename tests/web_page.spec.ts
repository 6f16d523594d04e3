/*
 * Opens web pages in a frame inside the app, before and after signing in, and leaves them again.
 */
import { expect, openPage, STORE, signIn, test } from "./journey";

test("a web page opens inside the app, and the way back is free after links were followed in it", async ({ page }) => {
  await page.goto("/");
  await page.getByRole("button", { name: "鸥屿管家服务协议" }).click();
  await expect(page.frameLocator("iframe").getByText("这是演示环境")).toBeVisible();

  await signIn(page, STORE);
  await openPage(page, "/storeAuthWebPage", { url: "/backend/pages/channel/authorise", title: "" });
  const shown = page.frameLocator("iframe");
  await shown.getByText("同意授权").click();
  await expect(shown.getByText("授权成功")).toBeVisible();
  await page.getByRole("button", { name: "返回" }).click();
  await expect(page.locator("iframe")).toBeHidden();
  // Links followed in a frame add to the browser's history. The state is polled because going back
  // takes effect later, and null means that no entry of the app's own is left on top.
  await expect.poll(() => page.evaluate(() => history.state)).toBeNull();

  // A javascript: address is not opened; a message is shown in its place.
  await openPage(page, "/storeAuthWebPage", { url: "javascript:alert(1)", title: "" });
  await expect(page.getByText("没有可以打开的网页")).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId("received")).toBeVisible();
});
