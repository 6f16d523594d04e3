import { existsSync } from "node:fs";
import { dirname, relative } from "node:path";

// Left alone, the bundler writes a file for every page and for every combination of pages that share a module: hundreds of files under
// 1 kB, each a round trip. Here a module goes by the features that need it, so a feature is one file beside a few common ones.

interface Graph {
  getModuleInfo(
    id: string,
  ): { importers: string[]; dynamicImporters: string[]; importedIds: string[]; isEntry: boolean } | null;
}

/** What loads while the user types: all that the home needs. */
const FIRST = "shell";
const HOME =
  /\/src\/(pages\/home\/home_main_page|pages\/login\/reconnect_printer|services\/(start_up|sign_in_times))\.tsx?$/;
/** What is fetched once the home is on screen: the other tabs, and the common pieces that the ordering of dishes needs. */
const SECOND = "shared";
const TAB = /\/src\/pages\/.*\/(overview_reports_page|workbench_page|setting_page)\.tsx$/;
/** What so many features need stands in a common file: "shared", else "stock" for the stock's features, else "office". */
const MANY = 3;
const STOCK = /^(goods|inventory|stock\w+|purchase|delivery|return|weshop)$/;
/** Large libraries that few screens use. What imports them stays out of the common files. */
const LARGE = /\/node_modules\/(sortablejs|uqr|vant\/es\/swipe(-item)?)\//;
/** Loaded on demand, but no page: a library, or the native half of a module. */
const OTHER = "other";

/** The name under which a module that is loaded on demand is gathered: that of its feature. */
function rootOf(id: string): string {
  if (HOME.test(id)) return FIRST;
  if (TAB.test(id)) return SECOND;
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

function needsLarge(id: string, graph: Graph): boolean {
  const reached = new Set([id]);
  for (const one of reached) {
    if (LARGE.test(one)) return true;
    for (const imported of graph.getModuleInfo(one)?.importedIds ?? []) reached.add(imported);
  }
  return false;
}

/** The file that a module is written to. What a module imports is needed by at least the same roots, so files never import in a circle. */
export function chunkOf(id: string, graph: Graph): string | null {
  const roots = rootsOf(id, graph);
  if (roots.includes("start")) return "start";
  if (roots.includes(FIRST)) return FIRST;
  if (roots.includes(SECOND)) return SECOND;
  const features = roots.filter((root) => root !== OTHER);
  if (features.length === 0) return null; // the bundler decides
  if (features.length < MANY || needsLarge(id, graph)) return roots.join("~");
  if (features.includes("order_meal")) return SECOND;
  return features.every((feature) => STOCK.test(feature)) ? "stock" : "office";
}
