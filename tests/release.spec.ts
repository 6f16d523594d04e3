import { enter, expect, STORE, serve, test } from "./journey";

test("the release build signs in, and has no door for tests", async ({ page }) => {
  const release = await serve("app");
  await page.goto(`http://localhost:${release.port}`);
  await enter(page, STORE);
  await expect(page.getByTestId("received")).toHaveText(/^\d+\.\d\d\/\d+$/);
  expect(await page.evaluate(() => "openPage" in window)).toBe(false);
  release.close();
});
