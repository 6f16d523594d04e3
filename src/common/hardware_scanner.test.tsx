// @vitest-environment happy-dom
import { beforeAll, expect, onTestFinished, test, vi } from "vitest";
import { createApp, defineComponent, nextTick, reactive } from "vue";
import { bind } from "#/common/form";
import { ENTRY, type Entry, isUserHeld, open } from "#/overlay/stack";
import { toasts } from "#/overlay/toast";
import { holding } from "#/utils/guarded";
import { followScanner, undoesScan, useHardwareScanner } from "./hardware_scanner";
import { LinearLayout } from "./widgets/form_rows";
import { NumberField } from "./widgets/number_field";
import { NumberPad } from "./widgets/number_pad";
import { SearchField } from "./widgets/search_field";

beforeAll(followScanner);

const CODE = "6901234567892";
const REFUSED = "当前页面不能扫码";

/** A page with a button and fields. `events` notes what the keys set off. */
function show({ listens = false, hasPad = false, inSearch = false }) {
  const events: string[] = [];
  const form = reactive({
    text: "旧",
    password: "",
    phone: "138",
    search: "旧",
    barcode: "69",
    count: 12000 as number | null,
    price: "4.5",
    pad: "5",
  });
  const page = open({ look: "page", draw: () => null });
  const Page = defineComponent(() => {
    if (listens) useHardwareScanner(page, (code) => events.push(`page: ${code}`), { inSearch });
    return () => (
      <>
        <button type="button" onClick={() => events.push("pressed")} />
        <form onSubmit={() => events.push("submitted")}>
          <LinearLayout class="text" {...bind(form, "text")} />
          <LinearLayout class="password" autocomplete="current-password" {...bind(form, "password")} />
          <LinearLayout type="tel" class="phone" {...bind(form, "phone")} />
        </form>
        <SearchField {...bind(form, "search")} onSearch={() => events.push("searched")} />
        <LinearLayout data-barcode {...bind(form, "barcode")} />
        <NumberField class="count" digits={4} {...bind(form, "count")} />
        <LinearLayout class="price" inputmode="decimal" {...bind(form, "price")} />
        {hasPad && <NumberPad doneText="确定" {...bind(form, "pad")} onDone={() => events.push("confirmed")} />}
      </>
    );
  });
  const host = document.body.appendChild(document.createElement("div"));
  const app = createApp(Page);
  app.provide(ENTRY, page as Entry).mount(host);
  onTestFinished(() => {
    app.unmount();
    host.remove();
    page.close();
  });
  toasts.current = null;
  return { events, form, host, page };
}

let clock = 0;
/** Presses a key where the focus is, `pause` ms after the last one, and does what a browser does unless the app prevents it. */
async function press(key: string, pause: number, how: KeyboardEventInit = {}) {
  const target = document.activeElement as HTMLInputElement;
  const event = new KeyboardEvent("keydown", { key, bubbles: true, cancelable: true, ...how });
  clock += pause;
  target.dispatchEvent(Object.defineProperty(event, "timeStamp", { value: clock }));
  if (event.defaultPrevented) return;
  if (key === "Enter") {
    if (target.tagName === "BUTTON") target.click();
    target.form?.dispatchEvent(new Event("submit", { cancelable: true }));
  } else if (key.length === 1 && "value" in target && target.tagName !== "BUTTON") {
    target.value += key;
    target.dispatchEvent(new InputEvent("input", { bubbles: true, isComposing: how.isComposing }));
  }
  await nextTick();
  await nextTick();
}

const ON = {
  button: "button",
  text: ".text input",
  password: ".password input",
  phone: ".phone input",
  search: "[type=search]",
  barcode: "[data-barcode] input",
  count: ".count",
  price: ".price input",
  pad: "",
};
const listens = true;
const BEFORE = {
  text: "旧",
  password: "",
  phone: "138",
  search: "旧",
  barcode: "69",
  count: 12000,
  price: "4.5",
  pad: "5",
};

test.each<[string, keyof typeof ON, keys: string[], pause: number, events: string[], field?: unknown, page?: object]>([
  // On a button, with or without a page that takes codes
  ["a code", "button", [...CODE, "Enter"], 5, [REFUSED]],
  ["a code", "button", [...CODE, "Enter"], 80, [`page: ${CODE}`], null, { listens }],
  ["a code with a space", "button", [..."CK 26", "Enter"], 30, ["page: CK 26"], null, { listens }],
  ["a code that ends with CR and LF", "button", [...CODE, "Enter", "Enter"], 30, [REFUSED]],
  ["two digits from a scanner", "button", [..."24", "Enter"], 30, [], null, { listens }],
  ["five digits from a slow scanner", "button", [..."10086", "Enter"], 80, [], null, { listens }],
  ["a person", "button", [..."24", "Enter"], 200, ["pressed"]],
  ["Tab and Enter", "button", ["2", "Tab", "Enter"], 30, ["pressed"]],
  // In numbers
  ["a code", "count", [...CODE, "Enter"], 80, [REFUSED], BEFORE.count],
  ["a code", "price", [...CODE, "Enter"], 5, [`page: ${CODE}`], BEFORE.price, { listens }],
  ["a code", "phone", [...CODE, "Enter"], 30, [REFUSED], BEFORE.phone],
  ["a code of five digits", "price", [..."10086", "Enter"], 30, [REFUSED], BEFORE.price],
  ["a quick person", "price", [..."10086", "Enter"], 80, [], "4.510086"],
  ["two quick digits", "price", [..."24", "Enter"], 5, [], "4.524"],
  ["a code", "pad", [..."002345", "Enter"], 80, [REFUSED], "5", { hasPad: true }],
  ["a code of three digits", "pad", [..."123", "Enter", "Enter"], 30, [REFUSED], "5", { hasPad: true }],
  ["two quick digits", "pad", [..."24", "Enter"], 30, ["confirmed"], "524", { hasPad: true }],
  // In other fields
  ["a code", "text", [...CODE, "Enter"], 5, [], `旧${CODE}`],
  ["a person", "text", [..."Cola", "Enter"], 200, ["submitted"], "旧Cola"],
  ["a quick person", "password", [..."123456", "Enter"], 80, ["submitted"], "123456"],
  ["a code", "text", [...CODE, "Enter"], 30, [`page: ${CODE}`], "旧", { listens }],
  ["a code", "barcode", [...CODE, "Enter"], 5, [], CODE],
  ["a quick word", "text", [..."Coca-Cola", "Enter"], 80, [], "旧Coca-Cola", { listens }],
  ["a code with CR and LF", "search", [...CODE, "Enter", "Enter"], 5, ["searched"], CODE, { listens }],
  ["a code", "search", [...CODE, "Enter"], 5, [`page: ${CODE}`], "旧", { listens, inSearch: true }],
])("%s on %s: %j, %i ms apart", async (_, on, keys, pause, expected, field = null, page = {}) => {
  const { events, form, host } = show(page);
  (host.querySelector<HTMLElement>(ON[on] || "none") ?? document.body).focus();
  await press("Shift", 5000);
  for (const key of keys) await press(key, pause);
  if (toasts.current) events.push(toasts.current.text);
  expect([events, form]).toEqual([expected, { ...BEFORE, ...(field !== null && { [on]: field }) }]);
});

test("a scan takes the focus from the button that was tapped last, which would get a ring", async () => {
  const { host } = show({ listens });
  host.querySelector("button")!.focus();
  for (const key of [...CODE, "Enter"]) await press(key, 30);
  expect(document.activeElement).toBe(document.body);
});

test("what a number did not take is told before the next tap, and never of a scan", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { form, host } = show({ listens });
  host.querySelector<HTMLElement>(".count")!.focus();
  for (const key of [...CODE, "Enter"]) await press(key, 30);
  vi.advanceTimersByTime(2000);
  expect([form.count, toasts.current]).toEqual([BEFORE.count, null]);
  host.querySelector<HTMLElement>(".count")!.focus();
  await press("5", 5000);
  host.querySelector("button")!.dispatchEvent(new Event("pointerdown", { bubbles: true }));
  expect([form.count, toasts.current?.text]).toEqual([BEFORE.count, "最多输入4位"]);
});

test("a scan is undone around its field too, also after the device's clock is set back", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  const undone: string[] = [];
  const form = reactive({ count: 5 as number | null });
  const host = document.body.appendChild(document.createElement("div"));
  onTestFinished(() => host.remove());
  createApp(() => (
    <div class="line" {...undoesScan(() => () => undone.push("line"))}>
      <NumberField max={9} onLimit={() => undone.push("told of the limit")} {...bind(form, "count")} />
    </div>
  )).mount(host);
  vi.setSystemTime(Date.now() - 3_600_000);
  host.querySelector("input")!.focus();
  await press("Shift", 5000);
  for (const key of [...CODE, "Enter"]) await press(key, 5);
  expect([form.count, undone]).toEqual([5, ["line"]]);
});

test("keys of an input method and held keys are no scan", async () => {
  const { events, form, host } = show({ listens });
  host.querySelector<HTMLElement>(".text input")!.focus();
  for (const key of "cha123") await press(key, 30, { isComposing: true });
  host.querySelector("button")!.focus();
  for (let i = 0; i < 9; i++) await press("0", 30, { repeat: i > 0 });
  await press("Enter", 30);
  expect([events, form.text]).toEqual([["pressed"], "旧cha123"]);
});

test("a code whose last digits hit a field that has just got the focus goes to the page whole", async () => {
  const { events, form, host } = show({ listens });
  await press("Shift", 5000);
  for (const [i, key] of [...CODE, "Enter"].entries()) {
    if (i === 7) host.querySelector<HTMLElement>(".count")!.focus();
    await press(key, 30);
  }
  expect([events, form.count]).toEqual([[`page: ${CODE}`], BEFORE.count]);
});

test.each([
  [".text input", [], `旧${CODE}`],
  ["button", ["扫描失败,请重新扫描"], "旧"],
  [".price input", ["扫描失败,请重新扫描"], "旧"],
])("half a code, after the scanner has faltered, is not taken for a whole one on a %s", async (on, expected, text) => {
  for (const pausesAt of [3, 11]) {
    const { events, form, host } = show({ listens });
    host.querySelector<HTMLElement>(on)!.focus();
    await press("Shift", 5000);
    for (const [i, key] of [...CODE, "Enter"].entries()) await press(key, i === pausesAt ? 150 : 30);
    if (toasts.current) events.push(toasts.current.text);
    expect([events, form]).toEqual([expected, { ...BEFORE, text }]);
  }
});

test("while an action holds the page, the user is asked to wait", async () => {
  const { events } = show({ listens });
  let finish = () => {};
  const action = holding(() => new Promise<void>((done) => (finish = done)));
  await press("Shift", 5000);
  for (const key of [...CODE, "Enter"]) await press(key, 5);
  expect([events, isUserHeld()]).toEqual([[], true]);
  finish();
  await action;
});
