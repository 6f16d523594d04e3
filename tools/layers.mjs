import { existsSync, readFileSync } from "node:fs";
import { dirname, join, normalize, relative } from "node:path";
import { filesOf } from "./setup.mjs";

/** The folders and files of src/, each of which may import only from those before it. */
const LAYERS = [
  "utils",
  "resource",
  "platform",
  "model",
  "overlay",
  "router",
  "common",
  "global",
  "testing",
  "api",
  "services",
  "widgets",
  "pages",
  "route_table",
  "showcase",
  "testing_door",
  "main",
  "vite.d",
];
/** Folders of pages/ that belong to the feature of another folder. */
const SAME_FEATURE = new Map([["pages/takeout", "pages/order/catering"]]);
const IMPORT = /(?:from|import)\s*\(?\s*"((?:\.\.?|#)\/[^"]+)"/g;

/** @param {string} path within src/ */
const layerOf = (path) => LAYERS.indexOf(path.replace(/(\/.*|\.tsx?)$/, ""));

/** A feature is a folder of pages/ with a pages.ts. @param {string} path @returns {string | undefined} */
function featureOf(path) {
  const folder = dirname(path);
  if (!folder.startsWith("pages/")) return undefined;
  const isFeature = existsSync(join("src", folder, "pages.ts")) || dirname(folder) === "pages";
  return isFeature ? (SAME_FEATURE.get(folder) ?? folder) : featureOf(folder);
}

/** What is wrong with one import, if anything. @param {string} from within src/ @param {string} target */
function faultOf(from, target) {
  if (target.startsWith("../")) return 'write it as "#/…"';
  const to = target.startsWith("#/") ? target.slice(2) : normalize(join(dirname(from), target));
  if (to.startsWith("testing/") && !/^testing\/|\.test\.tsx?$/.test(from)) return "testing/ is for tests only";
  if (layerOf(to) > layerOf(from)) return `${LAYERS[layerOf(from)]} knows nothing of ${LAYERS[layerOf(to)]}`;
  if (featureOf(from) && featureOf(to) && featureOf(from) !== featureOf(to)) {
    return "it is another feature's: open a page by its path, or move what both use to widgets/";
  }
  return undefined;
}

/** Fails when a file of src/ is in no layer, imports from a later layer, or imports from another feature's pages. */
export async function checkLayers() {
  const wrong = filesOf("src")
    .filter((file) => /\.tsx?$/.test(file))
    .flatMap((file) => {
      const from = relative("src", file);
      if (layerOf(from) < 0) return `${file} is in no layer: see tools/layers.mjs`;
      return [...readFileSync(file, "utf8").matchAll(IMPORT)].flatMap(([, target = ""]) => {
        const fault = faultOf(from, target);
        return fault ? `${file} imports ${target}: ${fault}` : [];
      });
    });
  if (wrong.length) throw new Error(wrong.join("\n"));
}
