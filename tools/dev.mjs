import { bin, installPackages } from "./setup.mjs";

await installPackages();
await bin("vite", process.argv.slice(2), { loud: true });
