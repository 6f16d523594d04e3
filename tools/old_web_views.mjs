import { readFileSync } from "node:fs";
import { filesOf } from "./setup.mjs";

/** What Chrome 88 or iOS 14 lack, or a plain http address does, and what neither the types nor the build would catch. */
const TOO_NEW =
  /\bstructuredClone\(|\brandomUUID\(|AbortSignal\.timeout|\baspect-ratio:|:has\(|color-mix\(|\d[dsl]v[hw]\b/;

/** Fails when the app uses something that the oldest web views lack. */
export async function checkOldWebViews() {
  const wrong = filesOf("src")
    .filter((file) => /\.(tsx?|css)$/.test(file) && !file.includes(".test."))
    .flatMap((file) => {
      const [found] = TOO_NEW.exec(readFileSync(file, "utf8")) ?? [];
      return found ? `${file}: the oldest web views have no "${found}"` : [];
    });
  if (wrong.length) throw new Error(wrong.join("\n"));
}
