import { readdirSync, readFileSync, statSync } from "node:fs";
import { dirname, join, normalize, relative } from "node:path";

/** The folders and files of src/, each of which may import only from those above it. */
const LAYERS = [
  "utils",
  "resource",
  "platform",
  "model",
  "global.ts",
  "overlay",
  "api",
  "router",
  "common/base",
  "services",
  "common",
  "widgets",
  "pages",
  "route_table.ts",
  "showcase",
  "testing_door.ts",
  "main.tsx",
];
const IMPORT = /(?:from|import)\s*\(?\s*"(\.[^"]+)"/g;

/** @param {string} path @returns {string[]} */
const sources = (path) =>
  statSync(path).isDirectory()
    ? readdirSync(path).flatMap((name) => sources(join(path, name)))
    : /\.tsx?$/.test(path)
      ? [path]
      : [];

/** @param {string} path within src/ */
const layerOf = (path) =>
  LAYERS.findIndex(
    (layer) => path.replace(/\.tsx?$/, "") === layer.replace(/\.tsx?$/, "") || path.startsWith(`${layer}/`),
  );
/** @param {string} path */
const featureOf = (path) => /^pages\/([^/]+)/.exec(path)?.[1];

/** Fails when a file of src/ imports from a layer below its own, or one feature's pages from another's. */
export async function checkLayers() {
  /** @type {string[]} */
  const wrong = [];
  for (const file of sources("src")) {
    const from = relative("src", file);
    for (const [, target = ""] of readFileSync(file, "utf8").matchAll(IMPORT)) {
      const to = relative("src", normalize(join(dirname(file), target)));
      const [a, b] = [layerOf(from), layerOf(to)];
      if (to.startsWith("..")) wrong.push(`${file} imports ${target}, which is outside src/`);
      else if (a >= 0 && b > a) wrong.push(`${file} imports ${target}: ${LAYERS[b]} lies above ${LAYERS[a]}`);
      else if (featureOf(from) && featureOf(to) && featureOf(from) !== featureOf(to)) {
        wrong.push(
          `${file} imports ${target}, another feature's page: open it by its path, or move what both use to widgets/`,
        );
      }
    }
  }
  if (wrong.length) throw new Error(wrong.join("\n"));
}
