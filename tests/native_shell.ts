import { execFileSync } from "node:child_process";
import { copyFileSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join, resolve } from "node:path";
import type { Page } from "@playwright/test";
import { filesOf } from "../tools/setup.mjs";

// A stand-in for an Android phone. Its plugins and the scripts around them are those of a generated project; only the Java is played.

/** The methods of each plugin, by its name. */
type Plugins = Record<string, readonly string[]>;
type Call = [plugin: string, method: string, options: unknown];
interface Shell {
  calls: Call[];
  fire(plugin: string, event: string, data: object): void;
}

const CAPACITOR = "node_modules/@capacitor/android/capacitor/src/main";
const read = (file: string) => readFileSync(file, "utf8");

/** A plugin's name and methods, as its class declares them. */
function declaredIn(folder: string, className: string) {
  const java = read(join(folder, "java", `${className.replaceAll(".", "/")}.java`));
  const name = /@CapacitorPlugin\(\s*name = "(\w+)"/.exec(java)?.[1] ?? className.split(".").pop()!;
  const own = [...java.matchAll(/@PluginMethod[^{]*?void (\w+)\(/g)].map(([, method]) => method!);
  return [name, [...own, "checkPermissions", "requestPermissions"]] as const;
}

/** Generates an Android project, and reads its plugins and the scripts that it runs before the app. */
function generate() {
  const folder = mkdtempSync(join(tmpdir(), "shell-"));
  try {
    for (const file of ["package.json", "capacitor.config.json"]) copyFileSync(file, join(folder, file));
    symlinkSync(resolve("node_modules"), join(folder, "node_modules"));
    const webDir = join(folder, JSON.parse(read("capacitor.config.json")).webDir);
    mkdirSync(webDir, { recursive: true });
    writeFileSync(join(webDir, "index.html"), "");
    // With a home of its own the command finds no Android SDK, and starts no Gradle.
    const env = { ...process.env, CI: "1", HOME: folder };
    execFileSync(resolve("node_modules/.bin/cap"), ["add", "android"], { cwd: folder, env });
    const assets = join(folder, "android/app/src/main/assets");
    const listed: { pkg: string; classpath: string }[] = JSON.parse(read(`${assets}/capacitor.plugins.json`));
    const plugins: Plugins = Object.fromEntries([
      ...["CapacitorCookies", "CapacitorHttp", "WebView"].map((name) =>
        declaredIn(CAPACITOR, `com.getcapacitor.plugin.${name}`),
      ),
      ...listed.map(({ pkg, classpath }) => declaredIn(`node_modules/${pkg}/android/src/main`, classpath)),
    ]);
    const scripts = [
      `${CAPACITOR}/assets/native-bridge.js`,
      `${assets}/public/cordova.js`,
      `${assets}/public/cordova_plugins.js`,
      ...filesOf(`${assets}/public/plugins`),
    ];
    return { plugins, scripts: scripts.map(read).join("\n;") };
  } finally {
    rmSync(folder, { recursive: true });
  }
}

/** The native side, in the page: it notes what is called, and answers what the app waits for. */
function playAndroid(plugins: Plugins) {
  const win = window as unknown as {
    Capacitor: { fromNative(result: object): void };
    cordova: { callbackFromNative(id: string, success: boolean, status: number, args: unknown[]): void };
  };
  const calls: Call[] = [];
  const listeners = new Map<string, string>();
  const replies: Record<string, object> = {
    "App.getInfo": { version: "3.2.1" },
    "Device.getInfo": { platform: "android", manufacturer: "SUNMI", osVersion: "11" },
    "Preferences.keys": { keys: [] },
    "Media.getAlbumsPath": { path: "/media" },
    "AppLauncher.openUrl": { completed: false },
    "vesso_bridge/methods.state": { value: 0 },
  };

  /** As the plugin's CordovaHttpBase does it, for a body of text and a reply of bytes. */
  async function request(method: string, args: unknown[]) {
    const [url, data, , headers] = method === "post" ? args : [args[0], null, null, args[1]];
    const reply = await fetch(url as string, {
      method,
      headers: { ...(headers as object), "x-sent-by": "shell" },
      body: (data as { text: string } | null)?.text,
    });
    const head = { status: reply.status, headers: Object.fromEntries(reply.headers) };
    if (!reply.ok) return { ...head, error: await reply.text() };
    const bytes = [...new Uint8Array(await reply.arrayBuffer())];
    return { ...head, data: btoa(bytes.map((byte) => String.fromCharCode(byte)).join("")).replace(/.{76}/g, "$&\n") };
  }

  async function postMessage(json: string) {
    const { type, callbackId, service, action, actionArgs, pluginId, methodName, options } = JSON.parse(json);
    await Promise.resolve();
    if (type === "cordova") {
      calls.push([service, action, actionArgs]);
      const failed = (error: Error) => ({ status: -1, error: error.message });
      const result = service === "CordovaHttpPlugin" ? await request(action, actionArgs).catch(failed) : {};
      win.cordova.callbackFromNative(callbackId, !("error" in result), "error" in result ? 9 : 1, [result]);
    } else if (methodName === "addListener") {
      listeners.set(`${pluginId} ${options.eventName}`, callbackId);
    } else {
      calls.push([pluginId, methodName, options]);
      win.Capacitor.fromNative({ callbackId, success: true, data: replies[`${pluginId}.${methodName}`] ?? {} });
    }
  }

  // Android's web view grants nobody this.
  navigator.clipboard.writeText = () => Promise.reject(new DOMException("Write permission denied.", "NotAllowedError"));

  Object.assign(window, {
    androidBridge: { postMessage },
    Capacitor: {
      Plugins: Object.fromEntries(Object.keys(plugins).map((name) => [name, {}])),
      PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
        name,
        methods: [...methods.map((method) => ({ name: method, rtype: "promise" })), { name: "addListener" }],
      })),
    },
    shell: {
      calls,
      fire: (plugin, event, data) =>
        win.Capacitor.fromNative({ callbackId: listeners.get(`${plugin} ${event}`), success: true, data }),
    } satisfies Shell,
  });
}

let project: ReturnType<typeof generate> | undefined;

/** From its next address on, the page runs in the generated project, to which the app's own `channels` have been added. */
export async function installShell(page: Page, channels: Plugins = {}) {
  project ??= generate();
  const plugins = JSON.stringify({ ...project.plugins, ...channels });
  await page.addInitScript(`if (window === top) { (${playAndroid})(${plugins});\n${project.scripts}\n}`);
  return {
    /** Fires an event of a plugin. */
    fire: (...event: Parameters<Shell["fire"]>) =>
      page.evaluate((given) => (window as unknown as { shell: Shell }).shell.fire(...given), event),
    /** The methods of a plugin that were called, each with what it was given. */
    async calls(plugin: string) {
      const all = await page.evaluate(() => (window as unknown as { shell: Shell }).shell.calls);
      return all.filter(([name]) => name === plugin).map(([, method, options]) => [method, options]);
    },
  };
}
