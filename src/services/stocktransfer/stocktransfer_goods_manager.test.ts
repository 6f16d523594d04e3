import { expect, test } from "vitest";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { StockTransferGoodsManager as cart } from "./stocktransfer_goods_manager";

test.each([
  ["a store receives", {}, "S1", "receives", ["S1", "S2"]],
  ["a store sends", {}, "S1", "sends", ["S2", "S1"]],
  ["the head office has no receiver yet", HEAD_OFFICE, "H", "receives", ["H", "S2"]],
  ["the head office has chosen a receiver", HEAD_OFFICE, "S3", "receives", ["S3", "S2"]],
] as const)("the sides after choosing the other store: %s", (_, account, merchantCode, direction, sides) => {
  signInAs(account);
  cart.setStockTransferRecord({ merchantCode });
  cart.setCounterpart({ merchantCode: "S2", merchantName: "二号店" }, direction);
  expect([cart.stockTransferRecord.merchantCode, cart.stockTransferRecord.supplierCode]).toEqual(sides);
});

test("a store that changes sides sends the goods the other way, and is never offered as its own receiver", () => {
  signInAs();
  cart.setStockTransferRecord({ merchantCode: "S1" });
  cart.turnTo("sends");
  expect(cart.stockTransferRecord).toMatchObject({ supplierCode: "S1", merchantCode: null });
  cart.turnTo("receives");
  expect(cart.stockTransferRecord).toMatchObject({ merchantCode: "S1", supplierCode: null });
  cart.setCounterpart({ merchantCode: "S2", merchantName: "二号店" }, "receives");
  cart.turnTo("sends");
  expect(cart.stockTransferRecord).toMatchObject({ supplierCode: "S1", merchantCode: "S2", merchantName: "二号店" });
  cart.turnTo("receives");
  expect(cart.stockTransferRecord).toMatchObject({ merchantCode: "S1", supplierCode: "S2", supplierName: "二号店" });
});

test("the head office is no receiver of a new transfer, but stays that of a stored one", () => {
  signInAs();
  cart.setStockTransferRecord({ merchantCode: "H" });
  expect(cart.stockTransferRecord.merchantCode).toBe("");
  cart.setStockTransferRecord({ merchantCode: "H", isEdit: true });
  expect(cart.stockTransferRecord.merchantCode).toBe("H");
});
