import { expect, test } from "vitest";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { SuppliersEditState } from "./suppliers_edit_page_state";

const always = { appId: "H", merchantCode: "S1", status: "0" };

test.each([
  ["a new supplier has no settlement type", null, { code: "FAILED" }, [always]],
  [
    "a stored one goes back as it came",
    5,
    { code: "SUCCESS", result: { supplierName: "甲", acountNo: "0012", invoiceDay: 15, settleType: 3 } },
    [{ ...always, supplierId: "5", supplierName: "甲", acountNo: "0012", invoiceDay: "15", settleType: "3" }],
  ],
  ["one that could not be loaded is not overwritten", 5, { code: "FAILED" }, []],
])("%s", async (_, supplierId, stored, sent) => {
  signInAs();
  const backend = fakeBackend({ "retail/supplier/get": stored, "retail/supplier/save": { code: "SUCCESS" } });
  const state = new SuppliersEditState(supplierId);
  await state.form.load();
  await state.save();
  expect(backend.sent("retail/supplier/save")).toEqual(sent);
});
