import { existsSync } from "node:fs";
import { dirname, relative } from "node:path";

// Left alone, the bundler writes a file for every page and for every combination of pages that share a module: hundreds of files under
// 1 kB, each a round trip. Here a module goes by the features that need it, so a feature is one file beside a few common ones.

interface Graph {
  getModuleInfo(id: string): { importers: string[]; dynamicImporters: string[]; isEntry: boolean } | null;
}

/** What loads while the user types: all that the home needs. */
const FIRST = "shell";
const HOME = /\/src\/(pages\/home\/home_main_page|pages\/login\/reconnect_printer|services\/start_up)\.tsx?$/;
/** What so many features need stands in "shared", which is fetched once the home is on screen. */
const MANY = 3;
/** Loaded on demand, but no page: a library, or the native half of a module. */
const OTHER = "other";

/** The name under which a module that is loaded on demand is gathered: that of its feature. */
function rootOf(id: string): string {
  if (HOME.test(id)) return FIRST;
  for (let folder = dirname(id); folder.includes("/src/pages/"); folder = dirname(folder)) {
    if (existsSync(`${folder}/pages.ts`)) return relative("src/pages", folder).replaceAll("/", "_");
  }
  return OTHER;
}

/** Who needs a module: every entry from which plain imports lead to it. */
function rootsOf(id: string, graph: Graph): string[] {
  const roots = new Set<string>();
  const reached = new Set([id]);
  for (const one of reached) {
    const module = graph.getModuleInfo(one);
    if (module?.isEntry) roots.add("start");
    if (module?.dynamicImporters.length) roots.add(rootOf(one));
    for (const importer of module?.importers ?? []) reached.add(importer);
  }
  return [...roots].sort();
}

/** The file that a module is written to. What a module imports is needed by at least the same roots, so files never import in a circle. */
export function chunkOf(id: string, graph: Graph): string | null {
  const roots = rootsOf(id, graph);
  if (roots.includes("start")) return "start";
  if (roots.includes(FIRST)) return FIRST;
  const features = roots.filter((root) => root !== OTHER);
  if (features.length === 0) return null; // the bundler decides
  return features.length >= MANY ? "shared" : roots.join("~");
}
