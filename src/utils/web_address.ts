/**
 * The address of a web page as the app may open it, or null. Addresses come from replies and settings: only http and https lead to
 * a page, while "javascript:" or "file:" would run or read something of the app's own.
 */
export function webAddress(text: string): string | null {
  const address = parse(text.trim() || "none:", location.href);
  return address && /^https?:$/.test(address.protocol) ? address.href : null;
}

/** A text as an address, or null. */
export function parse(text: string, base?: string) {
  try {
    return new URL(text, base);
  } catch {
    return null;
  }
}

/**
 * Decides where a web page's navigation goes: inside the view, to another app on the device (a payment, a map), or nowhere,
 * because it would read the device's own files.
 */
export function destinationOf(address: string): "inside" | "outside" | "nowhere" {
  const scheme = parse(address)?.protocol;
  if (!scheme || ["file:", "chrome:", "content:"].includes(scheme)) return "nowhere";
  return ["http:", "https:", "data:", "javascript:", "about:"].includes(scheme) ? "inside" : "outside";
}

/** Camera and microphone are for the page that was opened, not for others that it leads to or holds. */
export const mayUseDevices = (origin: string, opened: string) => {
  const asking = parse(origin);
  return asking !== null && asking.origin !== "null" && asking.origin === parse(opened)?.origin;
};
