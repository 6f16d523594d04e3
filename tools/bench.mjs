// How fast the release build is on a weak terminal: Chromium with the processor slowed four times, medians of several runs.
import { resolve } from "node:path";
import {
  addAndShowCart,
  addStockGoods,
  openLongDocument,
  openLongMenu,
  scrollThroughOrders,
  tapToPaint,
} from "./bench_lists.mjs";
import { buildApp, buildDemo, findChromium, installBrowser, installPackages } from "./setup.mjs";

await Promise.all([installPackages(), installBrowser()]);
await Promise.all([buildApp(), buildApp("test"), buildDemo()]);

const RUNS = 7;
const { chromium } = await import("playwright-core");
const { serve } = await import(resolve("build/demo/server.js"));
const demo = await serve(resolve("build/app"), 0, "127.0.0.1");
// The same build with a door to every page.
const withDoor = await serve(resolve("build/app-test"), 0, "127.0.0.1");
const browser = await chromium.launch({ executablePath: findChromium() });

/** @typedef {import("playwright-core").Page} Page */

/**
 * Kilobytes of code (scripts, styles, WebAssembly) that have come over the wire.
 * @param {Page} page @param {string} [html] only the files that it names
 */
const scripts = (page, html) =>
  page.evaluate((named) => {
    const entries = /** @type {PerformanceResourceTiming[]} */ (performance.getEntriesByType("resource"));
    // A script is fetched once and then read from the cache: both are listed.
    const sizes = new Map(entries.map(({ name, encodedBodySize }) => [name, encodedBodySize]));
    return [...sizes]
      .filter(([name]) => /\.(js|css|wasm)$/.test(name) && (!named || named.includes(new URL(name).pathname)))
      .reduce((sum, [, size]) => sum + size / 1000, 0);
  }, html);

/** A poor mobile connection: 1.6 Mbit/s, 150 ms. */
const SLOW = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 94_000 };

async function newPage({ isSlow = false } = {}) {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, hasTouch: true });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  if (isSlow) await devtools.send("Network.emulateNetworkConditions", SLOW);
  return page;
}

// Times are read from the page's own clock: the test driver looks for a text only every half second.

/** Milliseconds from a tap on a button until a text that matches a pattern is painted. @param {Page} page @param {string} name @param {string} text */
const tapToText = (page, name, text) =>
  page.getByRole("button", { name, exact: true }).evaluate(async (button, wanted) => {
    const start = performance.now();
    const painted = () => new Promise((done) => requestAnimationFrame(() => setTimeout(done)));
    /** @type {HTMLElement} */ (button).click();
    while (!new RegExp(wanted).test(document.body.textContent ?? "") && performance.now() - start < 30_000)
      await painted();
    await painted();
    return performance.now() - start;
  }, text);

/** Milliseconds from the navigation until the sign-in, the first thing that is drawn, is painted. @param {Page} page */
const firstPaint = async (page) =>
  (await page.waitForFunction(() => performance.getEntriesByName("first-contentful-paint")[0]?.startTime)).jsonValue();

async function once({ isSlow = false } = {}) {
  const page = await newPage({ isSlow });
  await page.goto(`http://localhost:${demo.port}`, { waitUntil: "commit" });
  await page.getByPlaceholder("请输入密码").waitFor();
  const signIn = (await firstPaint(page)) ?? 0;
  // The home is on its way by now, but the sign-in has waited only for what the document itself names.
  const signInScripts = await scripts(page, await (await fetch(page.url())).text());

  await page.getByPlaceholder("请输入手机号或账号").fill("13800000002");
  await page.getByPlaceholder("请输入密码").fill("123456");
  await page.waitForTimeout(isSlow ? 2000 : 500); // the user types
  const home = await tapToText(page, "登录", "经营概览");
  const homeScripts = await scripts(page);

  await page.getByRole("status", { name: "加载中" }).waitFor({ state: "hidden" });
  await page.waitForTimeout(1500); // the user reads the figures
  const tab = await tapToPaint(page.getByRole("button", { name: "我的" }));
  const report = await tapToText(page, "报表", "营业额.元.\\d");
  await page.context().close();
  return { signInScripts, homeScripts, signIn, home, tab, report };
}

/** The code that has come by the time a waiter sees the first dish, the other tabs included. */
async function codeToFirstDish() {
  const page = await newPage();
  await page.goto(`http://localhost:${demo.port}`);
  await page.getByPlaceholder("请输入手机号或账号").fill("13800000001");
  await page.getByPlaceholder("请输入密码").fill("123456");
  await tapToText(page, "登录", "经营概览");
  await page.waitForTimeout(1500);
  for (const name of [/^工作台$/, /^点餐$/, /^A8/, /^4$/, /^开台$/])
    await page.getByRole("button", { name }).last().click();
  await page.getByTestId("dish").first().waitFor();
  await page.waitForLoadState("networkidle");
  const code = await scripts(page);
  await page.context().close();
  return code;
}

/** + and the cart, at the end of a long menu. */
async function order() {
  const page = await newPage();
  await openLongMenu(page, `http://localhost:${withDoor.port}`);
  const taps = [];
  for (let i = 0; i < RUNS; i++) taps.push(await addAndShowCart(page));
  await page.context().close();
  return taps;
}

/** + in the picker of a long stock document. */
async function stock() {
  const page = await newPage();
  await openLongDocument(page, `http://localhost:${withDoor.port}`);
  const taps = [];
  for (let i = 0; i < RUNS; i++) taps.push(await addStockGoods(page));
  await page.context().close();
  return taps;
}

/** @type {Awaited<ReturnType<typeof once>>[]} */
const runs = [];
for (let i = 0; i < RUNS; i++) runs.push(await once());
const slowRuns = [];
for (let i = 0; i < RUNS; i++) slowRuns.push(await once({ isSlow: true }));
const dishScripts = await codeToFirstDish();
const taps = await order();
const stockTaps = await stock();
const frames = await scrollThroughOrders(await newPage(), `http://localhost:${withDoor.port}`);
await browser.close();
demo.close();
withDoor.close();

const middle = (/** @type {number[]} */ figures) => figures.sort((a, b) => a - b)[RUNS >> 1] ?? 0;
/** @param {keyof (typeof runs)[number]} name */
const median = (name) => middle(runs.map((run) => run[name]));
const seconds = (/** @type {number} */ ms) => `${(ms / 1000).toFixed(2)} s`;
console.table({
  "code to the sign-in": { measured: `${median("signInScripts").toFixed(0)} kB`, aim: "90 kB" },
  "code to the home": { measured: `${median("homeScripts").toFixed(0)} kB`, aim: "130 kB" },
  "code to the first dish": { measured: `${dishScripts.toFixed(0)} kB`, aim: "190 kB" },
  "time to the sign-in": { measured: seconds(median("signIn")), aim: "0.90 s" },
  "from 登录 to the home": { measured: seconds(median("home")), aim: "0.70 s" },
  "the same at 1.6 Mbit/s, 150 ms": { measured: seconds(middle(slowRuns.map((run) => run.home))), aim: "0.90 s" },
  "tap on a tab to its picture": { measured: `${median("tab").toFixed(0)} ms`, aim: "50 ms" },
  "tap on 报表 to its figures": { measured: seconds(median("report")), aim: "0.70 s" },
  "+ after scrolling through 1,000 dishes": {
    measured: `${middle(taps.map(({ plus }) => plus)).toFixed(0)} ms`,
    aim: "100 ms",
  },
  "the cart after that": { measured: `${middle(taps.map(({ cart }) => cart)).toFixed(0)} ms`, aim: "100 ms" },
  "+ with 500 lines and 1,000 goods on offer": { measured: `${middle(stockTaps).toFixed(0)} ms`, aim: "100 ms" },
  "frames a second through 1,000 orders": { measured: frames.toFixed(0), aim: "50" },
});
