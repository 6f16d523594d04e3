import type { Plugin } from "vite";

/** The seven backends, and the web pages that guests see. One that is not set leads to the demo backend, on the app's own host. */
const BACKENDS = [
  "VITE_BASE_URL",
  "VITE_LS_BASE_URL",
  "VITE_SC_BASE_URL",
  "VITE_ZQ_BASE_URL",
  "VITE_CY_BASE_URL",
  "VITE_B2B_BASE_URL",
  "VITE_EPS_BASE_URL",
  "VITE_CY_BASE_QR_URL",
];
/** Anyone can read a web build, so these are empty there. */
const NATIVE_ONLY = ["VITE_PUSH_APP_KEY", "VITE_PUSH_APP_SECRET"];

/** Keeps secrets out of all but the native build, and stops a build that knows only some of the backends. */
export const settings = (isNative: boolean): Plugin => ({
  name: "settings",
  config: () => ({
    define: isNative ? {} : Object.fromEntries(NATIVE_ONLY.map((name) => [`import.meta.env.${name}`, '""'])),
  }),
  configResolved({ command, env }) {
    const missing = BACKENDS.filter((name) => !env[name]);
    if (command === "build" && missing.length && BACKENDS.some((name) => name in env)) {
      throw new Error(`Set the addresses of all backends, or none for the demo. Missing: ${missing.join(", ")}`);
    }
  },
});
