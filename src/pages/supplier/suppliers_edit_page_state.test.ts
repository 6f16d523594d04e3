// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { stack } from "#/overlay/stack";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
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

test("a save keeps what another till has changed since, and is not sent if that cannot be read", async () => {
  signInAs();
  const stored = (supplier: object) => ({
    code: "SUCCESS",
    result: { supplierName: "甲", settleType: 3, ...supplier },
  });
  const backend = fakeBackend({ "retail/supplier/get": stored({}), "retail/supplier/save": { code: "SUCCESS" } });
  const state = new SuppliersEditState(5);
  await state.form.load();
  state.form.value!.address = "厦门";

  backend.replies["retail/supplier/get"] = NO_ANSWER;
  expect(await state.save()).toBe(false);
  expect(backend.sent("retail/supplier/save")).toEqual([]);

  backend.replies["retail/supplier/get"] = stored({ acountNo: "0012", settleType: 1 });
  expect(await state.save()).toBe(true);
  const own = { supplierId: "5", supplierName: "甲", address: "厦门" };
  expect(backend.sent("retail/supplier/save")).toEqual([{ ...always, ...own, acountNo: "0012", settleType: "1" }]);
});

test("an emptied text that the backend keeps stands in the form again", async () => {
  signInAs();
  const stored = { code: "SUCCESS", result: { supplierName: "甲", address: "厦门", contactMobile: "139" } };
  const backend = fakeBackend({ "retail/supplier/get": stored, "retail/supplier/save": { code: "SUCCESS" } });
  const state = new SuppliersEditState(5);
  await state.form.load();
  state.form.value!.address = "";
  expect(await state.save()).toBe(false);
  expect(state.form.value!.address).toBe("厦门");

  state.form.value!.address = "";
  backend.replies["retail/supplier/save"] = () => {
    backend.replies["retail/supplier/get"] = { ...stored, result: { ...stored.result, address: null } };
    return { code: "SUCCESS" };
  };
  expect(await state.save()).toBe(true);
});

test("after a lost response, a new supplier is sent again only if the user insists", async () => {
  signInAs();
  const backend = fakeBackend({ "retail/supplier/save": NO_ANSWER });
  const state = new SuppliersEditState(null);
  await state.form.load();
  state.form.value!.supplierName = "甲";
  expect(await state.save()).toBe(false);
  state.form.value!.contactMobile = "139";
  void state.save();
  await vi.waitFor(() => expect(stack).toHaveLength(2)); // the word about the first attempt, and the question
  expect(backend.sent("retail/supplier/save")).toHaveLength(1);
});
