// What the commands need before they can begin. This file runs on a fresh clone: it uses nothing but Node.js itself.
import { spawn } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";

const [major = 0, minor = 0] = process.versions.node.split(".").map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`鸥屿管家 needs Node.js 20.19 or newer; this is ${process.versions.node}.`);
  process.exit(1);
}
process.chdir(join(import.meta.dirname, ".."));

/**
 * Runs a command, and shows what it printed only when it fails.
 * @param {string} command
 * @param {string[]} args
 */
export function run(command, args, { loud = false, env = process.env } = {}) {
  return /** @type {Promise<void>} */ (
    new Promise((resolve, reject) => {
      const child = spawn(command, args, { stdio: loud ? "inherit" : "pipe", env });
      let output = "";
      for (const stream of [child.stdout, child.stderr]) {
        stream?.on("data", (text) => {
          output += text;
        });
      }
      child.on("error", reject);
      child.on("close", (code) => {
        if (code === 0) resolve();
        else reject(new Error(`${output}\n${command} ${args.join(" ")} ended with ${code}`.trim()));
      });
    })
  );
}

/** Runs a program of an installed package. @param {string} name @param {string[]} args */
export const bin = (name, args = [], options = {}) => run(join("node_modules", ".bin", name), args, options);

/** @param {string} stamp @param {string} content @param {() => Promise<unknown>} work */
async function once(stamp, content, work) {
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === content) return;
  await work();
  mkdirSync(join(stamp, ".."), { recursive: true });
  writeFileSync(stamp, content);
}

/** The packages, when they are missing or others than the lock file names. */
export const installPackages = () =>
  once("node_modules/.installed", readFileSync("package-lock.json", "utf8"), () => {
    console.log("Installing packages …");
    return run("npm", ["ci", "--no-audit", "--no-fund"]);
  });

/** @param {string} path @returns {string[]} */
export const filesOf = (path) =>
  statSync(path).isDirectory() ? readdirSync(path).flatMap((name) => filesOf(join(path, name))) : [path];

/** A fingerprint of everything that a build is made of. @param {string[]} paths */
function fingerprint(paths) {
  const hash = createHash("sha256");
  const settingFiles = readdirSync(".").filter((name) => name.startsWith(".env"));
  for (const file of [...paths, ...settingFiles, "package-lock.json", "package.json"].flatMap(filesOf).sort()) {
    hash.update(file).update(readFileSync(file));
  }
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith("VITE_"));
  return hash.update(JSON.stringify(settings.sort())).digest("hex");
}

const APP = ["src", "tools", "index.html", "vite.config.ts", "tsconfig.json"];

/** The app, built for release or, as "test", with the tests' door. @param {"production" | "test"} mode */
export const buildApp = (mode = "production") =>
  once(`build/.${mode}`, fingerprint(APP), () => bin("vite", ["build", "--mode", mode]));

/** The app for the native shell. */
export const buildNative = () => bin("vite", ["build", "--config", "vite.native.config.ts"]);

/** The demo backend. */
export const buildDemo = () =>
  once("build/.demo", fingerprint(["demo", "src/utils", "src/resource/theme.css", "vite.demo.config.ts"]), () =>
    bin("vite", ["build", "--config", "vite.demo.config.ts"]),
  );

const BROWSERS = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];

/** Where the machine's Chromium is: the setting CHROMIUM, or one on the path. */
export function findChromium() {
  const named = process.env.CHROMIUM;
  if (named) return named;
  const folders = (process.env.PATH ?? "").split(":");
  return BROWSERS.flatMap((name) => folders.map((folder) => join(folder, name))).find((path) => existsSync(path));
}

/** Whether Chinese text would be drawn, not boxes. */
const hasChineseFont = () =>
  run("sh", ["-c", "fc-list :lang=zh-cn family | grep -q ."]).then(
    () => true,
    () => false,
  );

/** A Chromium and a Chinese font, from Debian's packages where that is possible. */
export async function installBrowser() {
  /** @type {string[]} */
  const missing = [];
  if (!findChromium()) missing.push("chromium");
  if (!(await hasChineseFont())) missing.push("fontconfig", "fonts-noto-cjk");
  if (!missing.length) return;
  if (process.getuid?.() !== 0 || !existsSync("/usr/bin/apt-get")) {
    console.error(`The journeys need Chromium and a Chinese font. Please install: ${missing.join(", ")}`);
    process.exit(1);
  }
  console.log(`Installing ${missing.join(", ")} …`);
  const env = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
  await run("apt-get", ["update"], { env });
  await run("apt-get", ["install", "-y", "--no-install-recommends", ...missing], { env });
}
