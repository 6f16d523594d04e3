import { expect, test } from "vitest";
import type { Granted } from "#/model/catering_order/reduction";
import { DiscountEntry } from "./order_select_discount_dialog";

const RATE: Granted = { kind: "rate", rate: 0 };
const RELIEF: Granted = { kind: "relief", relief: 0 };

/** 100 yuan, of which 80 can be discounted: what is typed, what stands there, what is left, and why it is refused. */
test.each([
  [RATE, "", "", 100, "请选择折扣"],
  [RATE, ".8.5.", "8.5", 88, null],
  [RATE, "0.", "0.", 100, null],
  [RATE, "10", "10", 100, null],
  [RATE, "11", "11", 100, "折扣不能大于10折"],
  [RELIEF, "", "", 80, "请输入减免金额"],
  [RELIEF, "12.345", "12.34", 67.66, null],
  [RELIEF, "80", "80", 0, null],
  [RELIEF, "80.01", "80.01", 0, "减免金额不得大于可优惠金额"],
])("%j, typed %s", (granted, typed, text, left, problem) => {
  const entry = new DiscountEntry({ amount: 100, base: 80 }, granted);
  for (const key of typed) entry.text += key;
  expect([entry.text, entry.left, entry.problem]).toEqual([text, left, problem]);
});
