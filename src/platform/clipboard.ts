/**
 * Puts a text on the clipboard. Android's web view refuses the Clipboard API, and plain http pages have none: both still copy what is
 * selected.
 */
export async function copyText(text: string) {
  try {
    await navigator.clipboard.writeText(text);
  } catch {
    copySelected(text);
  }
}

function copySelected(text: string) {
  const field = document.createElement("textarea");
  field.value = text;
  document.body.append(field);
  field.select();
  const done = document.execCommand("copy");
  field.remove();
  if (!done) throw new Error("the clipboard is closed to this page");
}
