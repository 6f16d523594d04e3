import { readdirSync } from "node:fs";
import type { Page } from "@playwright/test";
import { expect, openPage, signIn, test, top } from "./journey";
import type { Tour } from "./pages/visit";

// Opens every page at 320 wide. `SHOTS=folder` saves a picture of each.

const features = await Promise.all(
  readdirSync("tests/pages")
    .map((file) => file.replace(/\.ts$/, ""))
    .filter((name) => name !== "visit")
    .map(async (name) => ({ name, tours: (await import(`./pages/${name}.ts`)).default as Tour[] })),
);

test("every path has a page and a visit", async ({ page }) => {
  await page.goto("/");
  await page.waitForFunction(() => "paths" in window);
  const { named, built } = await page.evaluate(() => (window as unknown as Door).paths());
  expect(built.sort(), "every path has one page").toEqual(named.sort());
  const visited = features.flatMap(({ tours }) => tours.flatMap(({ visits }) => visits.map(([path]) => path)));
  expect(
    built.filter((path) => !visited.includes(path)),
    "pages without a row in tests/pages/",
  ).toEqual([]);
});

interface Door {
  paths(): Promise<{ named: string[]; built: string[] }>;
  nameOf(path: string): Promise<string>;
}

for (const { name, tours } of features) {
  tours.forEach(({ account, visits }, i) => {
    test(`the pages of ${name} open and fit (${i + 1})`, async ({ page }) => {
      test.setTimeout(60_000 + visits.length * 5000);
      await page.setViewportSize({ width: 320, height: 640 });
      const answered = followRequests(page);
      await signIn(page, account);
      for (const [path, way] of visits) {
        await test.step(path, async () => {
          await (typeof way === "function" ? way(page) : openPage(page, path, way));
          await expect(page.locator("[data-path]:not(.move-leave-active)").last()).toHaveAttribute("data-path", path);
          await answered();
          if (process.env.SHOTS) await record(page, path, `${process.env.SHOTS}/${name}`);
          await expect.soft.poll(() => top(page).evaluate(faultsOf), { message: path, timeout: 3000 }).toEqual([]);
          expect.soft(await top(page).evaluate(faintTexts), path).toEqual([]);
        });
      }
    });
  });
}

/** Saves a picture of the page on top, and notes it for tools/screens.mjs. */
async function record(page: Page, path: string, folder: string) {
  const withoutToast = "[role=status] { display: none !important }";
  await page.screenshot({ path: `${folder}/${path.replace("/", "")}.png`, style: withoutToast });
  const [title] = await page.locator("[data-path]").last().locator("h1").allTextContents();
  const name = await page.evaluate((at) => (window as unknown as Door).nameOf(at), path);
  test.info().annotations.push({ type: "screen", description: JSON.stringify({ path, title, name }) });
}

/** Gives a function that waits until no request is open and what came has been drawn. */
function followRequests(page: Page) {
  const open = new Set<unknown>();
  page.on("request", (request) => request.url().includes("/backend/panel") || open.add(request));
  page.on("requestfinished", (request) => open.delete(request));
  page.on("requestfailed", (request) => open.delete(request));
  return () =>
    expect
      .poll(async () => {
        const before = open.size;
        await page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn, 50))));
        return before + open.size;
      })
      .toBe(0);
}

/** Runs in the browser: what no user should see. */
function faultsOf(entry: HTMLElement): string[] {
  const fields = [...entry.querySelectorAll<HTMLInputElement>("input, textarea")].map((field) => field.value);
  // biome-ignore lint/performance/useDomNodeTextContent: only what is drawn counts
  const lines = [...entry.innerText.split("\n"), ...fields];
  const faults = lines.filter((line) => /null|undefined|NaN|Infinity|\[object|未能加载|加载失败/.test(line));

  const texts = document.createTreeWalker(entry, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const range = new Range();
    range.selectNodeContents(texts.currentNode);
    const { left, right, width } = range.getBoundingClientRect();
    if (width === 0 || (left >= -1 && right <= innerWidth + 1)) continue;
    // A strip that scrolls sideways, a line that is cut short and a row's swipe actions are meant to reach beyond the edge.
    let frame = texts.currentNode.parentElement!;
    while (frame !== entry && getComputedStyle(frame).overflowX === "visible") frame = frame.parentElement!;
    const isMeant = frame.clientHeight < innerHeight * 0.4 || frame.matches("[class*=swipe]");
    if (!isMeant) faults.push(`beyond the edge: ${texts.currentNode.textContent}`);
  }
  return faults;
}

/** Runs in the browser: the texts that stand out too little from the colour behind them (less than 4.5:1). */
function faintTexts(entry: HTMLElement): string[] {
  type Colour = [red: number, green: number, blue: number, opacity: number];
  const coloursIn = (css: string) =>
    [...css.matchAll(/rgba?\(([^)]+)\)/g)].map(
      ([, parts]) => [...parts!.split(",").map(Number), 1].slice(0, 4) as Colour,
    );
  const over = ([r, g, b, a]: Colour, [red, green, blue]: Colour): Colour => [
    r * a + red * (1 - a),
    g * a + green * (1 - a),
    b * a + blue * (1 - a),
    1,
  ];
  const brightness = (colour: Colour) => {
    const [r, g, b] = colour.map((part) =>
      part / 255 <= 0.04045 ? part / 255 / 12.92 : ((part / 255 + 0.055) / 1.055) ** 2.4,
    );
    return 0.2126 * r! + 0.7152 * g! + 0.0722 * b! + 0.05;
  };
  const contrast = (a: Colour, b: Colour) => {
    const [dark, light] = [brightness(a), brightness(b)].sort((x, y) => x - y);
    return light! / dark!;
  };
  /** What can lie behind the element: one colour, or those of a gradient. Null on a photo. */
  const grounds = (element: Element | null): Colour[] | null => {
    if (!element) return [[255, 255, 255, 1]];
    const { backgroundColor, backgroundImage } = getComputedStyle(element);
    if (backgroundImage.includes("url(")) return null;
    const own = [...coloursIn(backgroundColor)];
    const stops = coloursIn(backgroundImage);
    const isCovered = (own[0]?.[3] ?? 0) === 1 || (stops.length > 0 && stops.every(([, , , a]) => a === 1));
    const behind = isCovered ? [[255, 255, 255, 1] as Colour] : grounds(element.parentElement);
    const flat = behind?.map((colour) => (own[0] ? over(own[0], colour) : colour)) ?? null;
    return stops.length ? (flat?.flatMap((colour) => stops.map((stop) => over(stop, colour))) ?? null) : flat;
  };

  const opacityOf = (element: Element | null): number =>
    element ? Number(getComputedStyle(element).opacity) * opacityOf(element.parentElement) : 1;

  const faint = new Set<string>();
  const texts = document.createTreeWalker(entry, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const element = texts.currentNode.parentElement!;
    const text = texts.currentNode.textContent!.trim();
    if (!text || !element.offsetParent || element.closest(":disabled, [aria-disabled=true], svg")) continue;
    const behind = grounds(element);
    const colour = coloursIn(getComputedStyle(element).color)[0]!;
    colour[3] *= opacityOf(element);
    const worst = Math.min(...(behind ?? []).map((ground) => contrast(over(colour, ground), ground)));
    // Less still is no text at all: it lies over a picture.
    if (worst < 4.45 && worst > 1.5) faint.add(`${worst.toFixed(1)}:1 ${text.slice(0, 12)} .${element.className}`);
  }
  return [...faint];
}
