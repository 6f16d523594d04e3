// @vitest-environment happy-dom
import { expect, onTestFinished, test } from "vitest";
import { createApp, nextTick, shallowRef } from "vue";
import { Goods } from "#/model/goods/goods_list_resp";
import { Routes } from "#/router/routes";
import { GoodsCart, PRICED_GOODS } from "#/services/stock/goods_cart";
import { GoodsEntry } from "./goods_entry";
import type { Counting } from "./goods_source";
import { PRICED_COUNTING } from "./priced_goods";

test.each([
  ["减少", 7],
  ["2", 2],
  ["增加", 8],
  ["9", 8],
])("where 8 are stored and none may be added, %s gives %d", async (act, expected) => {
  // The bound is 0, but `GoodsEntry` takes the larger of it and the count it started with, so the
  // limit is 8. One step down gives 7 and a typed 2 stays 2, while a step up and a typed 9 both
  // end at 8.
  const most = [() => 0, "太多"] as const;
  const counting: Counting<Goods> = {
    ...PRICED_COUNTING,
    cart: new GoodsCart(PRICED_GOODS),
    count: { label: "数量", most },
    edit: Routes.stockInGoodsEditPage,
  };
  const line = shallowRef(new Goods({ stockInCnt: 8 }));
  const change = (changed: Goods) => {
    line.value = changed;
  };
  const host = document.body.appendChild(document.createElement("div"));
  onTestFinished(() => host.remove());
  createApp(() => <GoodsEntry counting={counting} line={line.value} onChange={change} />).mount(host);

  const field = host.querySelector("input")!;
  // A number is typed into the field, and anything else names the step button to click. The field
  // is emptied first, to show that the limit still comes from the 8 at the start.
  if (/\d/.test(act)) {
    for (const text of ["", act]) {
      field.value = text;
      field.dispatchEvent(new InputEvent("input"));
      // Vue has to draw the changed line before the next input arrives.
      await nextTick();
    }
  } else host.querySelector<HTMLElement>(`[aria-label=${act}]`)!.click();
  expect(line.value.stockInCnt).toBe(expected);
});
