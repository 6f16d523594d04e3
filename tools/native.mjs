// Makes the Android and iOS projects from the native build; where they are there already, brings them up to date with it.
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { basename, join } from "node:path";
import { bin, buildNative, installPackages } from "./setup.mjs";

const SOUNDS = "src/resource/sounds";
const APP_ICON = "src/resource/icons/launcher.png";
/** One white pixel: the app begins on an empty screen, not on another's logo. */
const BLANK = Buffer.from(
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVQI12P4//8/AAX+Av7czFnnAAAAAElFTkSuQmCC",
  "base64",
);
/** What iOS calls the sounds of dine-in and takeaway orders. @type {Record<string, string>} */
const IOS_SOUNDS = { "dining_list_order.wav": "前奏堂食单.wav", "delivery_order.wav": "前奏外卖单.wav" };
/** The camera, for codes and photos. Since Android 11 the camera app is found only by those who declare that they look for it. */
const ANDROID_NEEDS = `    <uses-permission android:name="android.permission.CAMERA" />
    <queries>
        <intent><action android:name="android.media.action.IMAGE_CAPTURE" /></intent>
    </queries>
`;
/** What iOS tells the user when it asks for a permission. */
const IOS_REASONS = {
  NSCameraUsageDescription: "扫描条形码、二维码和付款码",
  NSPhotoLibraryAddUsageDescription: "把收款码、桌码和海报保存到相册",
  NSPhotoLibraryUsageDescription: "把收款码、桌码和海报保存到相册",
};

/** @param {string} file @param {(text: string) => string} change */
const edit = (file, change) => writeFileSync(file, change(readFileSync(file, "utf8")));

/** The app's own icon and an empty first screen, in the place of the template's. @param {string} folder */
function replacePictures(folder) {
  for (const path of /** @type {string[]} */ (readdirSync(folder, { recursive: true }))) {
    if (/^(ic_launcher|AppIcon).*\.png$/.test(basename(path))) cpSync(APP_ICON, join(folder, path));
    if (/^splash.*\.png$/.test(basename(path))) writeFileSync(join(folder, path), BLANK);
  }
}

/** The icon in the status bar: the logo's lines, without its ground. */
function statusIcon() {
  const logo = readFileSync("src/resource/icons/logo.svg", "utf8");
  const paths = [...logo.matchAll(/<path d="([^"]+)"([^>]*)>/g)].map(([, line, look = ""]) => {
    const width = /stroke-width="([\d.]+)"/.exec(look)?.[1];
    const paint = width ? `android:strokeColor="#fff" android:strokeWidth="${width}"` : 'android:fillColor="#fff"';
    return `<path android:pathData="${line}" ${paint} />`;
  });
  return `<vector xmlns:android="http://schemas.android.com/apk/res/android" android:width="24dp" android:height="24dp"
    android:viewportWidth="24" android:viewportHeight="24">${paths.join("")}</vector>`;
}

function completeAndroid() {
  const main = "android/app/src/main";
  replacePictures(`${main}/res`);
  cpSync(SOUNDS, `${main}/res/raw`, { recursive: true });
  mkdirSync(`${main}/res/drawable`, { recursive: true });
  writeFileSync(`${main}/res/drawable/ic_stat.xml`, statusIcon());
  edit(`${main}/AndroidManifest.xml`, (xml) => xml.replace("</manifest>", `${ANDROID_NEEDS}$&`));
}

function completeIos() {
  const app = "ios/App/App";
  replacePictures(`${app}/Assets.xcassets`);
  const reasons = Object.entries(IOS_REASONS).map(([key, text]) => `\t<key>${key}</key>\n\t<string>${text}</string>\n`);
  edit(`${app}/Info.plist`, (xml) => xml.replace(/<\/dict>\s*<\/plist>/, `${reasons.join("")}$&`));
  const sounds = readdirSync(SOUNDS).map((file) => ({ file, name: IOS_SOUNDS[file] ?? file }));
  for (const { file, name } of sounds) cpSync(join(SOUNDS, file), join(app, name));
  // The project lists each of its resources in four places: there the sounds follow the pictures.
  edit("ios/App/App.xcodeproj/project.pbxproj", (project) =>
    project.replace(/^.*Assets\.xcassets.*\n/gm, (line) =>
      sounds.reduce((lines, { name }, i) => {
        const own = line
          .replace(/504EC30([EF])1FED79650016851F/g, (_, kind) => `504EC30${kind}1FED7965001685A${i}`)
          .replace("path = Assets.xcassets", `path = "${name}"`)
          .replaceAll("Assets.xcassets", name)
          .replace("folder.assetcatalog", "audio.wav");
        return lines + own;
      }, line),
    ),
  );
}

/** The app reads its version from the project, and sends it with its requests. */
function writeVersion() {
  const { version } = JSON.parse(readFileSync("package.json", "utf8"));
  edit("android/app/build.gradle", (text) => text.replace(/(?<=versionName[ =]+")[^"]*/, version));
  edit("ios/App/App.xcodeproj/project.pbxproj", (text) => text.replace(/(?<=MARKETING_VERSION = )[^;]*/g, version));
}

await installPackages();
await buildNative();
const { loadEnv } = await import("vite");
if (!loadEnv("production", ".").VITE_BASE_URL) {
  console.log(
    "This build knows no backends: set the variables that docs/backends.md lists, or the app will reach none.",
  );
}
for (const [platform, complete] of /** @type {const} */ ([
  ["android", completeAndroid],
  ["ios", completeIos],
])) {
  const isNew = !existsSync(platform);
  await bin("cap", [isNew ? "add" : "sync", platform], { env: { ...process.env, CI: "1" } });
  if (isNew) complete();
  console.log(`${platform}/`);
}
writeVersion();
