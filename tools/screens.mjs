// Walks through every page, saves a picture of each in build/screens, and writes the index docs/screens.md from what it saw.
import { readFileSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { bin, buildApp, buildDemo, filesOf, installBrowser, installPackages } from "./setup.mjs";
import { waysTo } from "./ways.mjs";

await Promise.all([installPackages(), installBrowser()]);
await Promise.all([buildApp("test"), buildDemo()]);
await bin("playwright", ["test", "every_page"], { env: { ...process.env, SHOTS: "build/screens" } });

/** The journeys note each page as an annotation. @type {{ path: string, title: string, name: string }[]} */
const seen = [];
JSON.parse(readFileSync("build/journeys.json", "utf8"), (_, value) => {
  if (value?.type === "screen") seen.push(JSON.parse(value.description));
  return value;
});

const sources = filesOf("src/pages")
  .filter((file) => /\.tsx?$/.test(file) && !/(\.test\.|\/pages\.ts$)/.test(file))
  .map((file) => ({ file, text: readFileSync(file, "utf8") }));
/** @param {string} name of a page's component */
const fileOf = (name) => sources.find(({ text }) => new RegExp(`export const ${name}\\b|"${name}"`).test(text))?.file;

const screens = [...new Map(seen.map((screen) => [screen.path, screen])).values()].map(({ path, title, name }) => {
  const file = fileOf(name);
  if (!file) throw new Error(`no file has the page ${name} (${path})`);
  return { path, title: title || name, name, file };
});
const ways = waysTo(screens);
/** The homes are headed by a store's name. */
const HOMES = ["/homeMain", "/home"];
const rows = screens
  .sort((a, b) => (`${dirname(a.file)} ${a.file} ${a.path}` < `${dirname(b.file)} ${b.file} ${b.path}` ? -1 : 1))
  .map(({ path, title, file }) => {
    const link = `[${file.replace("src/pages/", "")}](../${file})`;
    const way = ways.get(path) ?? "";
    return `| ${HOMES.includes(path) ? way.split(" › ").pop() : title} | ${way} | \`${path}\` | ${link} |`;
  });

writeFileSync(
  "docs/screens.md",
  `# Screens

From a screen's title to its file under \`src/pages/\`; a page without a title goes by its name. The way is the shortest one from the home
and its tabs, read from the code: what one taps, or else the titles. Without it, no screen leads to the page. \`npm run screens\` writes
this list.

| title | way | path | file |
|---|---|---|---|
${rows.join("\n")}
`,
);
await bin("biome", ["format", "--write", "docs/screens.md"]);
console.log(`docs/screens.md and build/screens: ${rows.length} screens`);
