import { checkLayers } from "./layers.mjs";
import { checkOldWebViews } from "./old_web_views.mjs";
import { bin, installPackages } from "./setup.mjs";

await installPackages();
const results = await Promise.allSettled([
  bin("biome", ["check", "--error-on-warnings"]),
  bin("tsc"),
  // The app by itself, without the types of Node.js, which would let through what old web views lack.
  bin("tsc", ["-p", "tsconfig.app.json"]),
  checkLayers(),
  checkOldWebViews(),
  bin("knip", ["--no-config-hints"]),
]);
for (const result of results) {
  if (result.status === "rejected") console.error(result.reason.message);
}
process.exitCode = results.some(({ status }) => status === "rejected") ? 1 : 0;
