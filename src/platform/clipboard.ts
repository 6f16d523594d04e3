/** Puts a text on the clipboard. Plain http pages have no Clipboard API, and fall back to `execCommand`. */
export async function copyText(text: string) {
  if (navigator.clipboard) return navigator.clipboard.writeText(text);
  const field = document.createElement("textarea");
  field.value = text;
  document.body.append(field);
  field.select();
  const done = document.execCommand("copy");
  field.remove();
  if (!done) throw new Error("the clipboard is closed to this page");
}
