import { resolve } from "node:path";
import { enter, expect, STORE, test } from "./journey";

test("the release build signs in, and has no door for tests", async ({ page }) => {
  const { serve } = await import(resolve("build/demo/server.js"));
  const release = await serve(resolve("build/app"), 0);
  await page.goto(`http://localhost:${release.port}`);
  await enter(page, STORE);
  await expect(page.getByTestId("received")).toHaveText(/^\d+\.\d\d\/\d+$/);
  expect(await page.evaluate(() => "openPage" in window)).toBe(false);
  release.close();
});
