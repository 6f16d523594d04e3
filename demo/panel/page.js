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
  const chosen = merchants.find((merchant) => merchant.alias === alias);
  find("#nobody").hidden = merchants.length > 0;
  find("#merchants").replaceChildren(
    ...merchants.map((merchant) => {
      const input = /** @type {HTMLInputElement} */ (make("input", ""));
      Object.assign(input, { type: "radio", name: "merchant", checked: merchant === chosen });
      input.addEventListener("change", () => {
        alias = merchant.alias;
        showState({ merchants, printer });
      });
      return make("label", "", input, merchant.name);
    }),
  );
  find("[data-edition=catering]").hidden = chosen?.isCatering === false;
  for (const button of /** @type {NodeListOf<HTMLButtonElement>} */ (document.querySelectorAll("[data-kind]"))) {
    button.disabled = !chosen;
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

/** @param {Row} row */
function drawRow({ text, ...look }) {
  // What isn't ASCII takes two columns.
  const pieces = text.split(/([^ -~])/).map((piece, i) => (i % 2 ? make("i", "", piece) : piece));
  const names = Object.entries(look).flatMap(([name, isSo]) => (isSo ? [name] : []));
  return make("p", names.join(" "), ...pieces);
}

hear("state", showState);
hear("paper", ({ from, rows, isTorn, time }) => {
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
});

for (const button of /** @type {NodeListOf<HTMLElement>} */ (document.querySelectorAll("[data-kind]"))) {
  button.addEventListener("click", () => {
    const count = Number(/** @type {HTMLInputElement} */ (find("#count :checked")).value);
    void tell("push", { alias, kind: button.dataset.kind, count });
  });
}
find("#power").addEventListener("change", ({ target }) =>
  tell("power", /** @type {HTMLInputElement} */ (target).checked),
);
find("#clear").addEventListener("click", () => tell("clear"));
