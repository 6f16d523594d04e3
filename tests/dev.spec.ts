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

test("a typing error in the demo backend is shown, and the development server lives on", async () => {
  const typo = { name: "typo", load: (id: string) => (id.endsWith("/demo/backend.ts") ? "const = ;" : null) };
  const server = await createServer({
    cacheDir: "build/vite-typo",
    logLevel: "silent",
    plugins: [typo],
    optimizeDeps: { noDiscovery: true },
    server: { port: 0, watch: null },
  });
  await server.listen();
  const address = server.resolvedUrls?.local[0] ?? "";
  const reply = await fetch(`${address}backend/panel`);
  expect([reply.status, await reply.text()]).toEqual([500, expect.stringContaining("demo/backend.ts")]);
  expect((await fetch(address)).status).toBe(200);
  await server.close();
});
