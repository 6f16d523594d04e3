import * as speech from "#/platform/speech";

/** Speaks a text. Failures are ignored: the text is on screen as well. */
export function speak(text: string | null) {
  if (text) speech.speak(text).catch(() => {});
}
