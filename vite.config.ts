import { readFileSync } from "node:fs";
import vueJsx from "@vitejs/plugin-vue-jsx";
import { defineConfig, type ViteUserConfig } from "vitest/config";
import { chunkOf } from "./tools/vite_chunks.ts";
import { demoBackend } from "./tools/vite_demo_backend.ts";
import { pictures } from "./tools/vite_pictures.ts";
import { scripts } from "./tools/vite_scripts.ts";
import { settings } from "./tools/vite_settings.ts";

const { version } = JSON.parse(readFileSync("package.json", "utf8"));

/** The native build is the release build with the push service's key and secret, in a folder of its own. */
export const appConfig = (mode: string, { isNative = false } = {}): ViteUserConfig => ({
  plugins: [
    vueJsx({ resolveType: true, tsTransform: "built-in", defineComponentName: ["defineComponent", "page"] }),
    pictures(),
    scripts(),
    demoBackend(),
    settings(isNative),
  ],
  resolve: { tsconfigPaths: true },
  define: {
    "import.meta.env.VITE_APP_VERSION": JSON.stringify(version),
    // What of the view library nobody here uses stays out of the build.
    __VUE_OPTIONS_API__: "false",
    __VUE_PROD_DEVTOOLS__: "false",
    __VUE_PROD_HYDRATION_MISMATCH_DETAILS__: "false",
  },
  // The packages are found from here alone, not from what was built before.
  optimizeDeps: { entries: ["index.html"] },
  build: {
    // The oldest web views in use: Chrome 88 on sales terminals, iOS 14.
    target: ["chrome88", "safari14"],
    modulePreload: { polyfill: false }, // platform/scripts.ts fetches each script by itself
    outDir: isNative ? "build/native" : mode === "production" ? "build/app" : `build/app-${mode}`,
    rolldownOptions: {
      // The old web views get class fields as plain assignments, which are shorter and faster than defining each one.
      transform: { assumptions: { setPublicClassFields: true } },
      preserveEntrySignatures: false,
      output: {
        keepNames: true, // errors name what the source calls it
        codeSplitting: { includeDependenciesRecursively: false, groups: [{ name: chunkOf, debugName: "features" }] },
      },
    },
  },
  test: {
    include: ["src/**/*.test.{ts,tsx}", "demo/**/*.test.ts"],
    setupFiles: "src/testing/new_device.ts",
    env: { TZ: "Asia/Shanghai" },
    silent: "passed-only", // the client logs every request
    testTimeout: 20_000, // a busy machine takes seconds to load what a test imports
  },
});

export default defineConfig(({ mode }) => appConfig(mode));
