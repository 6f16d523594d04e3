import { createServer } from "vite";
import { enter, expect, STORE, test } from "./journey";

test("the development server has the app, its backend and its components", async ({ page }) => {
  const server = await createServer({ cacheDir: "build/vite", logLevel: "error", server: { port: 0, watch: null } });
  await server.listen();
  const address = server.resolvedUrls?.local[0] ?? "";
  await page.goto(address);
  await enter(page, STORE);
  await expect(page.getByTestId("received")).toHaveText(/^\d+\.\d\d\/\d+$/);
  await page.goto(`${address}?again#showcase/RadioGroup`);
  await expect(page.getByTestId("RadioGroup")).toBeVisible();
  await server.close();
});
