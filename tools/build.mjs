import { buildApp, installPackages } from "./setup.mjs";

await installPackages();
await buildApp();
console.log("build/app");
