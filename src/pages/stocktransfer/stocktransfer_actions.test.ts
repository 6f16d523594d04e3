/*
 * Checks actionsOf for each transfer type and viewer over the states 0 to 6.
 */
import { expect, test } from "vitest";
import { actionsOf } from "./stocktransfer_actions";

// The position in the array is the status, and "" means no action. S1 is the receiver throughout.
test.each([
  ["between stores, the receiver", 0, "S1", ["作废 提交", "", "", "调入", "", "作废 重新提交", ""]],
  ["between stores, anyone else", 0, "H", ["作废 提交", "驳回 审核", "调出", "", "", "作废 重新提交", ""]],
  ["within a store, that store", 1, "S1", ["作废 提交", "驳回 审核", "", "", "", "", ""]],
  ["within a store, anyone else", 1, "H", ["作废 提交", "驳回 审核", "", "", "", "", ""]],
  ["of an unknown type", 2, "S1", ["", "", "", "", "", "", ""]],
])("the actions in states 0 to 6: %s", (_, transferType, viewer, expected) => {
  const offered = expected.map((_, status) =>
    actionsOf({ transferType, status, merchantCode: "S1" }, viewer).join(" "),
  );
  expect(offered).toEqual(expected);
});
