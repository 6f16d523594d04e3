/*
 * Checks when clearing a table or moving its guests goes ahead, by running the presenter against
 * canned backend replies. Each case signs in, sets the replies by path, then compares the returned
 * state and, in most tests, how many change requests were sent. Both operations read the table
 * list before they send anything, so that reply decides the path taken.
 */
import { expect, test, vi } from "vitest";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { tableTurn, updateTableBusinessStatus } from "./order_meal_presenter";

// Vitest hoists this above the imports, so the presenter's notices about a changed table go to a
// mock.
vi.mock("#/common/widgets/comm_dialog");

test.each([
  ["our order", "N1", "N1", "done"],
  ["another party's order", "N1", "N2", "unknown"],
  ["no order, and we have none either", null, null, "unknown"],
])("a table turn whose response is lost: the new table has %s", async (_, ours, order_no, state) => {
  signInAs();
  const backend = fakeBackend({
    "table/turntable": () => {
      // The list changes only once the move is sent: the first read finds table 9 idle, and the
      // lookup after the lost response finds `order_no` there. With null on both sides nothing is
      // proved, hence "unknown".
      backend.replies["table/list"] = { code: 200, data: { list: [{ table_id: 9, order_no }] } };
      return NO_ANSWER;
    },
    "table/list": { code: 200, data: { list: [{ table_id: 9, business_status: 0 }] } },
  });
  expect(await tableTurn("S1", 8, 9, 7, ours)).toBe(state);
});

const MOVED = { business_status: 0, child_tables: [{ table_id: 9, business_status: 2, order_no: "N1" }] };
// The last two columns are [result, requests sent], for clearing and then for moving.
test.each([
  ["their own order", "N1", { order_no: "N1" }, [true, 1], ["done", 1]],
  ["the next guests' order", "N1", { order_no: "N2" }, [false, 0], ["unknown", 0]],
  ["no order", "N1", {}, [true, 1], ["done", 1]],
  ["nobody, as another till has cleared it", "N1", { business_status: 0 }, [true, 0], ["unknown", 0]],
  ["nobody, as another till has moved them", "N1", MOVED, [expect.objectContaining({ tableId: 9 }), 0], ["unknown", 0]],
  ["the order of others, before they have ordered", null, { order_no: "N2" }, [false, 0], ["done", 0]],
  ["no order yet", null, {}, [true, 1], ["done", 1]],
] as const)("guests leave or change a table that has %s", async (_, orderNo, table, cleared, turned) => {
  signInAs();
  // Clearing leaves the list reply as it is, so the move starts from the same state. Except in
  // `MOVED`, table 9 is not listed, which does not block the move.
  const backend = fakeBackend({
    "table/list": { code: 200, data: { list: [{ table_id: 8, business_status: 2, ...table }] } },
    "table/business/status": { code: 200 },
    "table/turntable": { code: 200 },
  });
  const isCleared = await updateTableBusinessStatus("S1", 8, orderNo);
  expect([isCleared, backend.sent("table/business/status").length]).toEqual(cleared);
  expect([await tableTurn("S1", 8, 9, 7, orderNo), backend.sent("table/turntable").length]).toEqual(turned);
});

test.each([
  ["other guests have sat down meanwhile", "N2", "refused", 0],
  ["a first attempt has already put them", "N1", "done", 1],
])("guests do not move to a table where %s", async (_, order_no, state, count) => {
  signInAs();
  const backend = fakeBackend({
    "table/list": { code: 200, data: { list: [{ table_id: 9, business_status: 2, order_no }] } },
    "table/turntable": { code: 200 },
  });
  expect(await tableTurn("S1", 8, 9, 7, "N1")).toBe(state);
  expect(backend.sent("table/turntable")).toHaveLength(count);
});

test("a shared table whose guests never ordered is cleared, though it counts as idle", async () => {
  signInAs();
  const backend = fakeBackend({
    "table/list": { code: 200, data: { list: [{ table_id: 8, business_status: 0 }] } },
    "table/business/status": { code: 200 },
  });
  // With null as the order, the early return for idle tables is skipped and the request still goes
  // out.
  expect(await updateTableBusinessStatus("S1", 8, null)).toBe(true);
  expect(backend.sent("table/business/status")).toHaveLength(1);
});
