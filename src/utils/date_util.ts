/** A doubled token pads one "0" below 10; a single one does not. Where both stand, only the doubled one is replaced. */
const TOKENS: [string, (date: Date) => number][] = [
  ["M", (date) => date.getMonth() + 1],
  ["d", (date) => date.getDate()],
  ["H", (date) => date.getHours()],
  ["m", (date) => date.getMinutes()],
  ["s", (date) => date.getSeconds()],
  ["S", (date) => date.getMilliseconds()],
];

/** A local date as text: yyyy, MM, dd, HH, mm, ss, SSS, everything else as it stands. "" for none. */
export function formatDate(date: Date | null, format = "yyyy-MM-dd HH:mm:ss"): string {
  if (!date) return "";
  const year = String(date.getFullYear());
  let text = format.includes("yyyy") ? format.replaceAll("yyyy", year) : format.replaceAll("yy", year.slice(-2));
  for (const [token, read] of TOKENS) {
    const doubled = token === "S" ? "SSS" : token + token;
    const value = String(read(date));
    text = text.includes(doubled) ? text.replaceAll(doubled, value.padStart(2, "0")) : text.replaceAll(token, value);
  }
  return text;
}

/** The day `days` days before `from`, by the calendar. */
export const daysBefore = (days: number, from = new Date()) =>
  new Date(from.getFullYear(), from.getMonth(), from.getDate() - days);
