import * as speech from "#/platform/speech";

/** Speaks a text. What keeps it from being heard is nobody's concern: the text is on screen as well. */
export function speak(text: string | null) {
  if (text) speech.speak(text).catch(() => {});
}
