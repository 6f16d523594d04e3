import { tell } from "./demo_panel";
import { hasChannel, isAndroid } from "./device";

/** Speaks a Chinese text. Texts that come while one is spoken wait for their turn. */
export async function speak(text: string): Promise<void> {
  if (isAndroid && hasChannel("quillon")) return (await import("./native/quillon")).audioPlay(text);
  if (isAndroid) return (await import("./native/speech")).speak(text); // its web view cannot speak
  if ("speechSynthesis" in window) {
    const words = new SpeechSynthesisUtterance(text);
    words.lang = "zh-CN";
    words.pitch = 1.1;
    speechSynthesis.speak(words);
  }
  await tell("say", text);
}
