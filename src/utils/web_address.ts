/**
 * The address of a web page as the app may open it, or null. Addresses come from replies and settings: only http and https lead to
 * a page, while "javascript:" or "file:" would run or read something of the app's own.
 */
export function webAddress(text: string): string | null {
  try {
    const { protocol, href } = new URL(text.trim() || "none:", location.href);
    return protocol === "http:" || protocol === "https:" ? href : null;
  } catch {
    return null;
  }
}
