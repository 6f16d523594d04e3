// The app beside the panel. The panel works it from outside, as a user and a scanner would: the app knows nothing of it.

const frame = document.querySelector("iframe");
const wide = matchMedia("(min-width: 1100px)");

/** Null while the window is narrow, where the app is opened by itself. */
export const appFrame = () => (wide.matches ? frame : null);

/** The app comes and goes with the width of the window, and stays as it was. */
function followWindow() {
  document.body.classList.toggle("beside", wide.matches);
  if (wide.matches && frame && !frame.src) frame.src = "/";
}
wide.addEventListener("change", followWindow);
followWindow();

/** A field of the page or dialog that lies on top. @param {string} selector @returns {HTMLInputElement | null | undefined} */
const fieldOf = (selector) =>
  appFrame()?.contentDocument?.querySelector(`[data-entry]:not([aria-hidden=true]) ${selector}`);

/** @param {HTMLInputElement} field @param {string} text */
function type(field, text) {
  field.value = text;
  field.dispatchEvent(new Event("input", { bubbles: true }));
}

/** Signs in with an account, after a restart of the app when somebody is signed in. @param {string} userName @param {string} password */
export async function fillSignIn(userName, password) {
  const app = appFrame();
  if (!app) return;
  if (!fieldOf("[name=username]")) {
    app.src = "/";
    await new Promise((resolve) => app.addEventListener("load", resolve, { once: true }));
  }
  const [name, secret] = [fieldOf("[name=username]"), fieldOf("[name=password]")];
  if (!name || !secret) return;
  type(name, userName);
  type(secret, password);
  name.form?.requestSubmit();
}

/** Presses a key where the focus is, and does what a browser would unless the app prevents it. @param {Document} app @param {string} key */
function press(app, key) {
  const target = /** @type {HTMLInputElement} */ (app.activeElement ?? app.body);
  if (!target.dispatchEvent(new KeyboardEvent("keydown", { key, bubbles: true, cancelable: true }))) return;
  if (target.matches("input, textarea")) {
    if (key === "Enter") target.form?.requestSubmit();
    else type(target, target.value + key);
  } else if (key === "Enter") target.click();
}

/** Hands a code to the scan page; without one it is typed as a hardware scanner would, and the answer is false. @param {string} code */
export function handCode(code) {
  const field = fieldOf("video ~ form input");
  if (field) {
    type(field, code);
    field.form?.requestSubmit();
    return true;
  }
  const app = appFrame()?.contentDocument;
  if (app) for (const key of [...code, "Enter"]) press(app, key);
  return false;
}
