import { appConfig } from "./vite.config.ts";

/** What `npm run native` puts into the Android and iOS projects. */
export default appConfig("production", { isNative: true });
