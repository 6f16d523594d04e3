import { isIPv6 } from "node:net";
import { networkInterfaces } from "node:os";
import { resolve } from "node:path";
import { buildApp, buildDemo, installPackages } from "./setup.mjs";

await installPackages();
await Promise.all([buildApp(), buildDemo()]);

const { serve } = await import(resolve("build/demo/server.js"));
// Without HOST the whole network is served, so that phones and terminals can open the demo.
const host = process.env.HOST ?? "";
const isEverywhere = ["", "0.0.0.0", "::"].includes(host);
const { port } = await serve(resolve("build/app"), Number(process.env.PORT ?? 8088), host || undefined);
const own = `http://${isEverywhere ? "localhost" : isIPv6(host) ? `[${host}]` : host}:${port}`;
const others = Object.values(networkInterfaces())
  .flat()
  .filter((address) => isEverywhere && address?.family === "IPv4" && !address.internal)
  .map((address) => `http://${address?.address}:${port}`);

console.log(`
鸥屿管家  ${own}/backend/panel
  the app beside a panel with accounts, codes to scan, pushes and a printer

  the app alone: ${own}${others.length ? `\n  from other devices: ${others.join("  ")}` : ""}

  13800000001  餐厅    a restaurant
  13800000002  总部    a head office with three stores
  13800000003  便利店  a shop that sells stocked goods
  13800000004  店员    a clerk of the restaurant, who may not change members' money, points, levels or coupons
  Password of all: 123456
`);
