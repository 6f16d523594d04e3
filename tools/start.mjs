import { networkInterfaces } from "node:os";
import { resolve } from "node:path";
import { buildApp, buildDemo, installPackages } from "./setup.mjs";

await installPackages();
await Promise.all([buildApp(), buildDemo()]);

const { serve } = await import(resolve("build/demo/server.js"));
const { port } = await serve(resolve("build/app"), Number(process.env.PORT ?? 8088));
const others = Object.values(networkInterfaces())
  .flat()
  .filter((address) => address?.family === "IPv4" && !address.internal)
  .map((address) => `http://${address?.address}:${port}`);

console.log(`
鸥屿管家  http://localhost:${port}/backend/panel
  the app beside a panel with accounts, codes to scan, pushes and a printer

  the app alone: http://localhost:${port}${others.length ? `\n  from other devices: ${others.join("  ")}` : ""}

  13800000001  餐厅    a restaurant
  13800000002  总部    a head office with three stores
  13800000003  便利店  a shop that sells stocked goods
  13800000004  店员    a clerk of the restaurant, who may not change members' money, points, levels or coupons
  Password of all: 123456
`);
