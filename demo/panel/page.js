import { appFrame, fillSignIn, handCode } from "./app_frame.js";

/** @typedef {{ merchants: { alias: string, name: string, isCatering: boolean }[], printer: { name: string, isOn: boolean, isConnected: boolean } }} State */
/** @typedef {{ text: string, centred?: boolean, bold?: boolean, large?: boolean }} Row */

/** @param {string} selector */
const find = (selector) => /** @type {HTMLElement} */ (document.querySelector(selector));
/** @param {string} tag @param {string} className @param {(Node | string)[]} content */
function make(tag, className, ...content) {
  const element = document.createElement(tag);
  if (className) element.className = className;
  element.append(...content);
  return element;
}

/** @param {() => unknown} onClick @param {(Node | string)[]} content */
const button = (onClick, ...content) =>
  Object.assign(make("button", "", ...content), { type: "button", onclick: onClick });

/** One of several. @param {string} name @param {string} label @param {boolean} checked @param {() => unknown} onChange */
const choice = (name, label, checked, onChange) =>
  make("label", "", Object.assign(make("input", ""), { type: "radio", name, checked, onchange: onChange }), label);

/** @param {string} action @param {unknown} [data] */
const tell = (action, data = null) => fetch(`/backend/panel/${action}`, { method: "POST", body: JSON.stringify(data) });

const events = new EventSource("/backend/panel/events");
/** @param {string} event @param {(data: any) => void} listener */
const hear = (event, listener) => events.addEventListener(event, ({ data }) => listener(JSON.parse(data)));

/** @param {number} time */
const clock = (time) => make("time", "", new Date(time).toTimeString().slice(0, 8));

/** The merchant to whose devices the pushes go. @type {string | undefined} */
let alias;

/** @param {State} state */
function showState({ merchants, printer }) {
  if (!merchants.some((merchant) => merchant.alias === alias)) alias = merchants.at(-1)?.alias;
  void showCodes();
  const chosen = merchants.find((merchant) => merchant.alias === alias);
  find("#nobody").hidden = merchants.length > 0;
  find("#merchants").replaceChildren(
    ...merchants.map((merchant) =>
      choice("merchant", merchant.name, merchant === chosen, () => {
        alias = merchant.alias;
        showState({ merchants, printer });
      }),
    ),
  );
  find("[data-edition=catering]").hidden = chosen?.isCatering === false;
  for (const push of /** @type {NodeListOf<HTMLButtonElement>} */ (document.querySelectorAll("[data-kind]"))) {
    push.disabled = !chosen;
  }

  const { name, isOn, isConnected } = printer;
  find("#printer-name").textContent = name;
  find("#printer-state").textContent = isConnected ? "已连接到应用" : isOn ? "已开机，等待连接" : "已关机";
  /** @type {HTMLInputElement} */ (find("#power")).checked = isOn;
  const pair = /** @type {HTMLButtonElement} */ (find("#pair"));
  pair.textContent = isConnected ? "断开连接" : "连接到应用";
  pair.disabled = !isOn;
  pair.onclick = () => tell("pair", !isConnected);
}

/** The kind of codes on display. */
let kind = "";

/** @param {string} text */
function sayOfCode(text) {
  find("#handed").textContent = text;
}

/** @param {string} code */
function copy(code) {
  // The clipboard's own interface is missing on plain http addresses.
  const field = Object.assign(document.createElement("textarea"), { value: code });
  document.body.append(field);
  field.select();
  document.execCommand("copy");
  field.remove();
  sayOfCode("已复制");
}

/** @param {string} code */
function scan(code) {
  if (!appFrame()) return copy(code);
  sayOfCode(handCode(code) ? "已扫入应用" : "应用里没有打开扫码页，已按扫码枪输入");
  setTimeout(showCodes, 500); // a pay code is good for one payment
}

/** @param {string} code @param {string} note */
function showQr(code, note) {
  find("#qr img").setAttribute("src", `/backend/panel/qr?${new URLSearchParams({ text: code })}`);
  find("#qr p").textContent = note;
  /** @type {HTMLDialogElement} */ (find("#qr")).showModal();
}

async function showCodes() {
  const asked = kind;
  const reply = await fetch(`/backend/panel/codes?${new URLSearchParams({ kind, alias: alias ?? "" })}`);
  const codes = /** @type {{ code: string, note: string }[]} */ (await reply.json());
  if (asked !== kind) return;
  find("#codes").replaceChildren(
    ...codes.map(({ code, note }) =>
      make(
        "li",
        "",
        button(() => scan(code), make("b", "", note), make("span", "", code)),
        button(() => copy(code), "复制"),
        button(() => showQr(code, note), "二维码"),
      ),
    ),
  );
}

/** @param {{ accounts: { userName: string, password: string, title: string }[], codes: string[], events: string[] }} offers */
function showOffers({ accounts, codes, events }) {
  find("#accounts").replaceChildren(
    ...accounts.map(({ userName, password, title }) =>
      button(() => fillSignIn(userName, password), make("b", "", title), make("span", "", `${userName} / ${password}`)),
    ),
  );
  kind ||= codes[0] ?? "";
  find("#kinds").replaceChildren(
    ...codes.map((one) =>
      choice("kind", one, one === kind, () => {
        kind = one;
        sayOfCode("");
        return showCodes();
      }),
    ),
  );
  find("#outside").hidden = events.length === 0;
  find("#events").replaceChildren(...events.map((name) => button(() => tell("event", { alias, name }), name)));
}

/** @param {Row} row */
function drawRow({ text, ...look }) {
  // What isn't ASCII takes two columns.
  const pieces = text.split(/([^ -~])/).map((piece, i) => (i % 2 ? make("i", "", piece) : piece));
  const names = Object.entries(look).flatMap(([name, isSo]) => (isSo ? [name] : []));
  return make("p", names.join(" "), ...pieces);
}

hear("offers", showOffers);
hear("state", showState);
hear("note", ({ text, time }) => {
  find("#note").hidden = false;
  find("#note").replaceChildren(clock(time), " ", text);
});
hear("paper", ({ from, rows, isTorn, time }) => {
  find("#note").hidden = true;
  const caption = make("figcaption", "", from, clock(time));
  if (isTorn) caption.append(make("span", "torn", "打印中断"));
  find("#papers").prepend(make("figure", "", caption, make("div", "paper", ...rows.map(drawRow))));
});
hear("said", ({ text, time }) => find("#said").prepend(make("li", "", clock(time), text)));

const SOUNDS = { dining_list_order: "堂食铃声", delivery_order: "外卖铃声", takeaway: "商城铃声" };
hear("notice", ({ title, sound, payload, time }) => {
  const notice = find("#notice");
  notice.hidden = false;
  find("#notice b").textContent = title;
  find("#notice span").replaceChildren(
    clock(time),
    ` · ${SOUNDS[/** @type {keyof typeof SOUNDS} */ (sound)] ?? "静音"}`,
  );
  notice.onclick = () => tell("tap", payload);
});
hear("clear", () => {
  find("#papers").replaceChildren();
  find("#said").replaceChildren();
  find("#notice").hidden = true;
  find("#note").hidden = true;
});

for (const push of /** @type {NodeListOf<HTMLElement>} */ (document.querySelectorAll("[data-kind]"))) {
  push.addEventListener("click", () => {
    const count = Number(/** @type {HTMLInputElement} */ (find("#count :checked")).value);
    void tell("push", { alias, kind: push.dataset.kind, count });
  });
}
find("#power").addEventListener("change", ({ target }) =>
  tell("power", /** @type {HTMLInputElement} */ (target).checked),
);
find("#clear").addEventListener("click", () => tell("clear"));
find("#qr").addEventListener("click", () => /** @type {HTMLDialogElement} */ (find("#qr")).close());
