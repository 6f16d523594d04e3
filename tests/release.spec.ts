import { execFile } from "node:child_process";
import { readFileSync } from "node:fs";
import { promisify } from "node:util";
import { filesOf } from "../tools/setup.mjs";
import { enter, expect, STORE, serve, test } from "./journey";

test("the release build signs in, and has no door for tests", async ({ page }) => {
  const release = await serve("app");
  await page.goto(`http://localhost:${release.port}`);
  await enter(page, STORE);
  await expect(page.getByTestId("received")).toHaveText(/^\d+\.\d\d\/\d+$/);
  expect(await page.evaluate(() => "openPage" in window)).toBe(false);
  release.close();
});

/** Builds into the test's own folder, and answers all that was written. */
async function build(config: string, settings: Record<string, string>) {
  const folder = test.info().outputPath(config);
  const env = { ...process.env, ...settings };
  await promisify(execFile)("node_modules/.bin/vite", ["build", "--config", config, "--outDir", folder], { env });
  return filesOf(folder)
    .map((file) => readFileSync(file, "latin1"))
    .join();
}

test("the push service's key and secret are in the native build only, and a variable that nothing reads is in none", async () => {
  test.slow();
  const marked = { VITE_PUSH_APP_KEY: "marked-key", VITE_PUSH_APP_SECRET: "marked-secret", VITE_OTHER: "marked-other" };
  const marksIn = async (config: string) => (await build(config, marked)).match(/marked-(key|secret|other)/g);
  expect(await marksIn("vite.config.ts")).toBeNull();
  expect(await marksIn("vite.native.config.ts")).toEqual(["marked-key", "marked-secret"]);
});

test("a build that knows only some of the backends stops, and names the others", async () => {
  const some = { VITE_BASE_URL: "https://open.example/", VITE_LS_BASE_URL: "" };
  await expect(build("vite.config.ts", some)).rejects.toThrow(/Missing: VITE_LS_BASE_URL, VITE_SC_BASE_URL/);
});
