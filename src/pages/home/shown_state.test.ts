import { expect, test } from "vitest";
import { toasts } from "#/overlay/toast";
import { ShownState } from "./shown_state";

test("a choice is full at its limit, and one that could not be stored is not called saved", async () => {
  let stored: readonly string[] = ["ZC", "HY"];
  let broken = true;
  const state = new ShownState(
    {
      query: async () => [...stored],
      replaceAll: async (keys) => {
        if (broken) throw new Error("disk full");
        stored = keys;
      },
    },
    3,
  );
  await state.start();
  for (const code of ["HY", "PD", "JB"]) state.add(code);
  expect(state.list).toEqual(["ZC", "HY", "PD"]);
  expect(toasts.current?.text).toBe("最多选择3个选项！");

  state.remove("ZC");
  expect([await state.save(), stored]).toEqual([false, ["ZC", "HY"]]);
  expect(toasts.current?.text).toBe("保存失败，请重试");
  broken = false;
  expect([await state.save(), stored]).toEqual([true, ["HY", "PD"]]);
});
