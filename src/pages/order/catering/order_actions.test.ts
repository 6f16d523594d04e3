import { beforeEach, expect, test, vi } from "vitest";
import { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { getOrderDetails } from "#/pages/takeout/presenter/takeout_presenter";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { kitchenActions, perform, takeawayActions } from "./order_actions";

vi.mock("#/common/widgets/comm_dialog", () => ({ confirm: async () => true, showAgreeDialog: vi.fn() }));
beforeEach(() => signInAs());
const OK = { code: 200 };
const backend = () => fakeBackend({ "order/status/change": OK, "order/takeout/confirm": OK, "order/prepared": OK });

const [OWN, MEITUAN, ELEME] = [1, 2, 3];
const PICKUP = 2;
const to = (order_status: number) => ["order/status/change", { order_status }];
const confirm = (take_out_type: number) => ["order/takeout/confirm", { take_out_type }];
const prepared = ["order/prepared", {}];

test.each([
  [OWN, 4, 0, "确认接单", to(1)],
  [MEITUAN, 4, 1, "取消 确认接单", confirm(1)],
  [ELEME, 4, 1, "取消 确认接单", confirm(0)],
  [OWN, 5, 0, "出餐", to(3)],
  [ELEME, 5, 1, "取消 出餐", prepared],
  [OWN, 6, 0, "开始配送", to(4)],
  [OWN, 6, PICKUP, "确认自提", to(0)],
  [ELEME, 6, 1, "", null],
  [OWN, 7, 0, "配送完成", to(0)],
  [OWN, 2, 0, "", null],
])(
  "takeaway of channel %i in state %i, kind %i: %s",
  async (orderChannel, orderStatus, orderTypeBiz, labels, request) => {
    const { requests } = backend();
    const order = new RestaurantOrder({ orderNo: "1", orderType: 1, orderChannel, orderStatus, orderTypeBiz });
    const actions = takeawayActions(order, { onList: true });
    expect(actions.map(({ label }) => label).join(" ")).toBe(labels);
    await actions[actions.length - 1]?.send(order);
    const [path, more] = request ?? [];
    expect(requests).toEqual(
      request ? [{ path, params: { merchant_code: "S1", order_no: "1", ...(more as object) } }] : [],
    );
  },
);

test("an order that the guest collects is sent on its way from its page, as the others are", () => {
  const order = new RestaurantOrder({ orderType: 1, orderChannel: OWN, orderStatus: 6, orderTypeBiz: PICKUP });
  expect(takeawayActions(order).map(({ label }) => label)).toEqual(["开始配送"]);
});

test("the kitchen hands a meal out, and the guest takes it", async () => {
  const { sent } = backend();
  for (const orderStatus of [2, 5, 6]) {
    const order = new RestaurantOrder({ orderNo: "1", orderStatus });
    for (const action of kitchenActions(order)) await action.send(order);
  }
  expect(sent("order/status/change")).toMatchObject([{ order_status: 3 }, { order_status: 0 }]);
});

test("an order whose reply lacks its number keeps the one that opened it", async () => {
  fakeBackend({ order: { code: 200, data: { order_status: 5 } } });
  expect((await getOrderDetails("1"))?.orderNo).toBe("1");
});

const REFUSED = { code: 500, msg: "订单不存在" };
test.each([
  ["is as it was", { code: 200, data: { order_status: 4 } }, true],
  ["comes without its state", { code: 200, data: {} }, true],
  ["has been accepted at another till", { code: 200, data: { order_status: 5 } }, false],
  ["does not come", { code: 200, data: null }, false],
  ["is refused", REFUSED, false],
])("an order is cancelled if it is read again and %s: %j", async (_, now, isSent) => {
  const { requests } = fakeBackend({ order: now, "order/takeout/cancel": REFUSED });
  const order = new RestaurantOrder({ orderNo: "1", orderType: 1, orderChannel: MEITUAN, orderStatus: 4 });
  // Even a refusal is no null: the order is read anew.
  expect(await perform(takeawayActions(order)[0]!, order, "S2")).toBe(isSent ? "refused" : "changed");
  const read = { path: "order", params: { merchant_code: "S2", order_no: "1" } };
  const cancel = { path: "order/takeout/cancel", params: expect.objectContaining({ merchant_code: "S1" }) };
  expect(requests).toEqual(isSent ? [read, cancel] : [read]);
});
