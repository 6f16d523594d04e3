import { defineConfig, devices } from "@playwright/test";
import { findChromium } from "./tools/setup.mjs";

// The demo lives by the clock. Journeys run in a time zone where it is about six in the evening, so that no run crosses midnight;
// JOURNEY_ZONE names another. The backend's day is the browser's.
const behindUtc = ((new Date().getUTCHours() - 18 + 36) % 24) - 12;
process.env.JOURNEY_ZONE ??= `Etc/GMT${behindUtc < 0 ? "" : "+"}${behindUtc}`;
process.env.TZ = process.env.JOURNEY_ZONE;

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
    timezoneId: process.env.TZ,
    actionTimeout: 10_000,
    launchOptions: { executablePath: findChromium() },
    screenshot: "only-on-failure",
    // Nobody watches: pages come and go at once.
    contextOptions: { reducedMotion: "reduce" },
  },
});
