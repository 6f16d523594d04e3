// @vitest-environment happy-dom
import { beforeEach, expect, test } from "vitest";
import { ServiceGoodsList } from "#/model/service_market/service_goods";
import { toasts } from "#/overlay/toast";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { plainText } from "./service_html";
import { ServiceOrderState } from "./service_market_create_order_page_state";

const GATEWAY = "eps/base/gateway.in";
/**
 * Replies by service name. Each value here is expected again in the request of a later step, which
 * is how the tests follow the chain.
 */
const BODIES: Record<string, object> = {
  "order.createorder": { order_no: "FW1", total_amt: 59.7 },
  "order.goPayment": { core_merchant_no: "C", merchant_no: "M", order_amt: "59.70", out_trade_no_waqjhzf: "QR1" },
};

/** The step named `refusing` is refused. */
const gateway = (refusing?: string) =>
  fakeBackend({
    // The gateway succeeds with "S" and jspay with "SUCCESS". A refusal uses a near miss,
    // "SUCCESS" or lower-case "success", to prove that each endpoint accepts its own word only.
    [GATEWAY]: ({ head: { service } }) => ({
      body: {
        ...BODIES[service],
        service_status: service === refusing ? "SUCCESS" : "S",
        service_error_message: "不行",
      },
    }),
    jspay: { code: refusing === "jspay" ? "success" : "SUCCESS", msg: "不行", url: "https://pay.example.com/1" },
  });

/**
 * One piece at 19.9 unless `values` says otherwise; they are assigned after construction and so
 * replace the defaults.
 */
const order = (values: Partial<ServiceOrderState>) =>
  Object.assign(new ServiceOrderState(new ServiceGoodsList({ id: 5, salePrice: 19.9 })), values);

beforeEach(() => signInAs());

test("three at 19.9 are ordered for 59.7, and each step sends what the one before gave", async () => {
  const backend = gateway();
  expect(await order({ count: 3 }).submit()).toBe("https://pay.example.com/1");
  // The goods travel as a JSON string inside the body. Their type is null because the goods above
  // were made without one.
  expect(backend.sent(GATEWAY).map(({ body }) => body)).toEqual([
    {
      total_amt: 59.7,
      service_type: 1,
      real_amt: 59.7,
      goods: '[{"type":null,"total_amt":59.7,"goods_qty":3,"goods_id":5}]',
    },
    { order_no: "FW1", total_amount: 59.7, service_type: 1 },
  ]);
  // The amount stays the text "59.70" that the payment reply gave. The random number and signature
  // differ between runs, so only their form is checked.
  expect(backend.sent("jspay")).toEqual([
    {
      appId: "C",
      merchantCode: "M",
      random: expect.stringMatching(/^\d{18,22}$/),
      outTradeNo: "QR1",
      totalAmount: "59.70",
      expireSeconds: "300",
      sign: expect.any(String),
    },
  ]);
});

// The number is the position of the refused step: its own request is counted, and none may follow
// it.
test.each([
  ["order.createorder", 1],
  ["order.goPayment", 2],
  ["jspay", 3],
])("a refusal of %s is shown and ends the chain", async (step, requests) => {
  const backend = gateway(step);
  expect(await order({}).submit()).toBeNull();
  expect(backend.requests).toHaveLength(requests);
  expect(toasts.current?.text).toBe("不行");
});

// The refusal comes before the first request, so no unpaid order is left behind.
test("only payment by QR code makes an order", async () => {
  const backend = gateway();
  await order({ payType: "wechat" }).submit();
  expect(backend.requests).toEqual([]);
});

// The first parse turns the escaped tags into real ones, and the second removes them.
test("a description loses its markup, escaped or not", () => {
  expect(plainText("<p>扫码&lt;b&gt;开票&lt;/b&gt;</p>")).toBe("扫码开票");
});
