// @vitest-environment happy-dom
import { expect, onTestFinished, test, vi } from "vitest";
import { createApp, nextTick, reactive, type VNodeChild } from "vue";
import { bind } from "#/common/form";
import { toasts } from "#/overlay/toast";
import { LinearLayout } from "./form_rows";
import { NumberField } from "./number_field";

function show(draw: () => VNodeChild) {
  const host = document.body.appendChild(document.createElement("div"));
  onTestFinished(() => host.remove());
  createApp(draw).mount(host);
  const field = host.querySelector("input")!;
  const send = async (event: Event) => {
    field.dispatchEvent(event);
    await nextTick();
    await nextTick();
  };
  const type = (text: string, isComposing = false) => {
    field.value = text;
    return send(new InputEvent("input", { isComposing }));
  };
  return { host, field, send, type };
}

test("a filter leaves the field alone until the input method has finished its word", async () => {
  const form = reactive({ name: "" });
  const { field, send, type } = show(() => (
    <LinearLayout filter={(typed) => typed.replace(/[a-z!]/g, "")} {...bind(form, "name")} />
  ));
  await type("1cha", true);
  expect([field.value, form.name]).toEqual(["1cha", "1"]);
  await type("1茶!", true);
  await send(new Event("compositionend"));
  expect([field.value, form.name]).toEqual(["1茶", "1茶"]);
});

test.each([
  ["x", false, 7],
  ["1e3", false, 7],
  ["-5", false, 7],
  ["￥ 12 ", false, 12],
  ["5-3", true, 7],
  ["-5", true, -5],
  ["-", true, null],
])("%j in place of 7 (signed: %s) gives %s", async (typed, signed, expected) => {
  const form = reactive({ count: 7 as number | null });
  const { field, type } = show(() => <NumberField signed={signed} {...bind(form, "count")} />);
  await type(typed);
  expect([form.count, field.value]).toEqual([expected, String(expected ?? "-")]);
});

test.each<[string, number | null, shown?: string]>([
  ["18.", 18, "18."],
  ["18.57", 18.5],
  ["185", 18],
  ["8.5", 8.5],
  ["", null],
  ["2", 2],
])(
  "%j in place of a stored 18.5, where only whole numbers are typed, gives %s",
  async (typed, expected, shown = String(expected ?? "")) => {
    const form = reactive({ count: 18.5 as number | null });
    const { field, type } = show(() => <NumberField {...bind(form, "count")} />);
    await type(typed);
    expect([form.count, field.value]).toEqual([expected, shown]);
  },
);

test.each([
  ["3.525", { digits: 4 }, 3, "3.", "只能输入整数"],
  ["３。5", { digits: 4 }, 3, "3.", "只能输入整数"],
  ["3,5", { digits: 4 }, 3, "3.", "只能输入整数"],
  [".5", { digits: 4 }, 7, ".", "只能输入整数"],
  ["12000", { digits: 4 }, 1200, "1200", "最多输入4位"],
  ["12.345", { decimals: 2 }, 12.34, "12.34", "最多输入2位小数"],
  ["1,250", { decimals: 2 }, 1.25, "1.25", "最多输入2位小数"],
  ["12.525", { decimals: 4, maxlength: 5 }, 12.52, "12.52", "最多输入5位"],
  ["-", { digits: 4, maxlength: 5 }, 7, "7", "请输入数字"],
  ["12.", {}, 12, "12.", undefined],
])(
  "%s, key by key in place of 7 (%o), counts as %s, and the user is told what does not count",
  async (keys, room, count, shown, told) => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    toasts.current = null;
    const nowTold = () => toasts.current?.text;
    const form = reactive({ count: 7 as number | null });
    const { field, send, type } = show(() => <NumberField {...room} {...bind(form, "count")} />);
    let typed = "";
    for (const key of keys) {
      await type(typed + key);
      typed = field.value;
    }
    expect([form.count, field.value, nowTold()]).toEqual([count, shown, undefined]);
    vi.advanceTimersByTime(600);
    expect(nowTold()).toBe(told);
    await send(new Event("blur"));
    expect(field.value).toBe(String(count));
  },
);

test.each([
  [true, 7],
  [false, null],
])("a lone point in place of 7 (ignored: %s) gives %s", async (ignoresPoint, expected) => {
  const form = reactive({ price: 7 as number | null });
  const { field, type } = show(() => <NumberField decimals={2} ignoresPoint={ignoresPoint} {...bind(form, "price")} />);
  await type(".");
  expect([form.price, field.value]).toEqual([expected, "."]);
});

test("the ± key turns the sign, before the digits or after them", async () => {
  const form = reactive({ points: null as number | null });
  const { host, field, send, type } = show(() => <NumberField signed {...bind(form, "points")} />);
  const key = host.querySelector("button")!;
  key.click();
  await send(new Event("blur"));
  await type(`${field.value}50`);
  expect(form.points).toBe(-50);
  key.click();
  await nextTick();
  expect([form.points, field.value]).toEqual([50, "50"]);
});
