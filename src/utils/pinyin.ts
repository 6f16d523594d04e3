/** Whether a name is found by what the user typed. */
export type Matcher = (name: string, typed: string) => boolean;

export const matchesText: Matcher = (name, typed) => name.toLowerCase().includes(typed.toLowerCase());

/**
 * Matches the text itself or its toneless pinyin. Some characters read differently within a word (重 is "zhong", 重庆 is "chongqing"),
 * so both readings count. The readings are a large table, which loads when a search first opens.
 */
export async function loadPinyinMatcher(): Promise<Matcher> {
  const { pinyin } = await import("pinyin-pro");
  const byWord = (text: string) =>
    pinyin(text, { toneType: "none", type: "array", v: true, traditional: true })
      .map((reading) => (/\p{Script=Han}/u.test(reading) ? " " : reading))
      .join("");
  const byCharacter = (text: string) => [...text].map(byWord).join("");
  return (name, typed) =>
    matchesText(name, typed) || [byCharacter, byWord].some((read) => matchesText(read(name), read(typed)));
}
