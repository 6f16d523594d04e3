import DOMPurify from "dompurify";

/** A description without scripts, and without anything that could restyle the app, lead out of it or ask the user for input. */
export const safeHtml = (html: string) =>
  DOMPurify.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ["style", "form", "input", "textarea", "select", "button", "dialog"],
    FORBID_ATTR: ["href", "class", "id"],
  });

const parse = (html: string) => new DOMParser().parseFromString(html, "text/html");

/** The words of a description. It is parsed twice, because some descriptions hold their markup escaped. */
export const plainText = (html: string) => parse(parse(html).body.textContent ?? "").documentElement.textContent ?? "";
