import { defineConfig, devices } from "@playwright/test";
import { findChromium } from "./tools/setup.mjs";

// The backend's day is the browser's.
process.env.TZ = "Asia/Shanghai";

const { defaultBrowserType: _, ...phone } = devices["Pixel 5"];

export default defineConfig({
  testDir: "tests",
  fullyParallel: true,
  // More browsers at a time only slow each other down.
  workers: 3,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: [["list"], ["json", { outputFile: "build/journeys.json" }]],
  use: {
    ...phone,
    viewport: { width: 375, height: 812 },
    deviceScaleFactor: 1,
    locale: "zh-CN",
    timezoneId: "Asia/Shanghai",
    actionTimeout: 10_000,
    launchOptions: { executablePath: findChromium() },
    screenshot: "only-on-failure",
    // Nobody watches: pages come and go at once.
    contextOptions: { reducedMotion: "reduce" },
  },
});
