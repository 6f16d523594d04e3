/** Toneless lower-case pinyin without gaps; a character without a known reading is a blank, everything else stays. */
export type ToPinyin = (text: string) => string;

/** The readings are a large table: it loads when a search first opens. */
export async function loadPinyin(): Promise<ToPinyin> {
  const { pinyin } = await import("pinyin-pro");
  return (text) =>
    pinyin(text, { toneType: "none", type: "array", v: true, traditional: true })
      .map((reading) => (/\p{Script=Han}/u.test(reading) ? " " : reading))
      .join("")
      .toLowerCase();
}
