import { QueueStrategy, TextToSpeech } from "@capacitor-community/text-to-speech";

/** Rejects on a device without a Chinese voice. */
export const speak = (text: string) => TextToSpeech.speak({ text, lang: "zh-CN", queueStrategy: QueueStrategy.Add });
