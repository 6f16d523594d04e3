/*
 * Checks how the page state treats the cart, which is one shared instance for all cases. The cases
 * set the merchant, the settings or the table on that cart first, then build a state and read the
 * cart back.
 */
import { beforeEach, expect, test } from "vitest";
import { MerchantList } from "#/model/merchant_list_resp";
import { ConfigData } from "#/model/order_meal/store_config_resp";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import { signInAs } from "#/testing/sign_in";
import { OrderMealManagerPageState } from "./order_meal_manager_page_state";

beforeEach(() => {
  signInAs({ catering: { merchant_code: "BRAND", merchant_name: "总部" } });
});

test("the menu is that of the store given, of the signed-in merchant, or of the one that the cart names", () => {
  const cart = OrderMealManager.instance;
  cart.setOrderMerchant("S2", "二号店");
  const merchantAfter = (params: { data?: MerchantList | null }) => {
    new OrderMealManagerPageState(params);
    return cart.orderMenuBean.merchantCode;
  };
  // Without the `data` key, the S2 set above stays. A store given replaces it, and an explicit
  // null falls back to the signed-in BRAND.
  expect(merchantAfter({})).toBe("S2");
  expect(merchantAfter({ data: new MerchantList({ merchantCode: "S3" }) })).toBe("S3");
  expect(merchantAfter({ data: null })).toBe("BRAND");
});

test.each([
  [undefined, "/orderMealBookPage", "A8"],
  [{ table_business_type: 0, table_mode: 0 }, "/orderMealBookPage", "A8"],
  [{ table_business_type: 1, table_mode: 1 }, "/orderMealPrePayPage", "A8"],
  [{ table_business_type: 1, table_mode: 0 }, "/orderMealPrePayPage", null],
])("with the settings %o an order goes on to %s", (base, path, tableName) => {
  const cart = OrderMealManager.instance;
  cart.configData = ConfigData.fromJson({ table_config: base && { base } });
  // Every row starts at table A8. Only the last one, paid first and for pickup, ends without a
  // table.
  cart.setOrderTable(8, "A8", 4, true);
  const state = new OrderMealManagerPageState({});
  expect([state.next().text, cart.orderMenuBean.table?.tableName]).toEqual([path, tableName]);
  expect(cart.isPickup).toBe(tableName === null); // the next guests need no table either
});
