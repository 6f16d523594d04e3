import { resolve } from "node:path";
import type { Plugin } from "vite";

/** The module from which the bundler takes what it puts around every import(). */
const HELPER = "\0vite/preload-helper.js";
const OWN = JSON.stringify(resolve("src/platform/scripts.ts"));

/** Every import() of a build goes through `importFetched`. */
export const scripts = (): Plugin => ({
  name: "scripts",
  apply: "build",
  enforce: "pre",
  load: (id) =>
    id === HELPER
      ? `import { importFetched } from ${OWN};
         export const __vitePreload = importFetched;
         export const __vitePreloadThunk = (load, files) => importFetched(load, files).then((run) => run());`
      : undefined,
});
