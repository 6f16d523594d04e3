import { expect, test, vi } from "vitest";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { tableTurn } from "./order_meal_presenter";

vi.mock("#/common/widgets/comm_dialog");

test.each([
  ["our order", "N1", "N1", "done"],
  ["another party's order", "N1", "N2", "unknown"],
  ["no order, and we have none either", null, null, "unknown"],
])("a table turn whose response is lost: the new table has %s", async (_, ours, order_no, state) => {
  signInAs();
  fakeBackend({
    "table/turntable": NO_ANSWER,
    "table/list": { code: 200, data: { list: [{ table_id: 9, order_no }] } },
  });
  expect(await tableTurn("S1", 8, 9, 7, ours)).toBe(state);
});
