// @vitest-environment happy-dom
import { expect, onTestFinished, test } from "vitest";
import { createApp, nextTick } from "vue";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { DishForm } from "./dish_form";
import { DishFormState } from "./dish_form_state";

const STORED = {
  goods_name: "鱼丸汤",
  goods_category: [{ category_id: 1 }],
  goods_limit: { goods_day_limit_num: 3 },
  goods_meal: [{ meal_name: "主食" }],
  goods_sku: [{ sku_id: 1, sku_price: { sku_price: 12 } }],
};

// A member that the form shows is sent only if the body of `DishFormState` names it too.
test.each([
  ["dish", 0],
  ["set meal", 1],
])("every field and switch in the form of a %s changes what is saved", async (_, goods_spu_type) => {
  signInAs();
  const { sent } = fakeBackend({
    goods: { code: 200, data: { ...STORED, goods_spu_type } },
    "goods/save": { code: 200 },
  });
  const state = new DishFormState({ title: "", edit: true, details: true }, null, 5);
  await state.loaded.load();
  const host = document.body.appendChild(document.createElement("div"));
  const app = createApp(() => <DishForm state={state} />);
  app.mount(host);
  onTestFinished(() => {
    app.unmount();
    host.remove();
  });

  const save = async () => {
    await state.save();
    return JSON.stringify(sent("goods/save").pop());
  };
  let before = await save();
  const unsent: (string | null | undefined)[] = [];
  // 限制购买 takes the fields below it away, so the last one comes first.
  for (const control of [...host.querySelectorAll<HTMLInputElement>("input, textarea")].reverse()) {
    if (control.type === "checkbox") control.click();
    else {
      control.value = "7";
      control.dispatchEvent(new Event("input"));
    }
    await nextTick();
    const after = await save();
    if (after === before) unsent.push(control.ariaLabel ?? control.labels?.[0]?.textContent ?? control.outerHTML);
    before = after;
  }
  expect(unsent).toEqual([]);
});
