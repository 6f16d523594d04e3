import { checkLayers } from "./layers.mjs";
import { bin, installPackages } from "./setup.mjs";

await installPackages();
const results = await Promise.allSettled([bin("biome", ["check", "--error-on-warnings"]), bin("tsc"), checkLayers()]);
for (const result of results) {
  if (result.status === "rejected") console.error(result.reason.message);
}
process.exitCode = results.some(({ status }) => status === "rejected") ? 1 : 0;
