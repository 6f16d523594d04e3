// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Global } from "#/global";
import { MerchantList } from "#/model/merchant_list_resp";
import { PushResp } from "#/model/push/push_resp";
import { open, stack } from "#/overlay/stack";
import { toasts } from "#/overlay/toast";
import { printReceipt } from "#/services/print/print_util";
import { handlePushInfo } from "#/services/push/push_service";
import { speak } from "#/services/tts/tts_manager";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { collectByCode } from "./collect_by_code";
import { CollectionPageState } from "./collection_page_state";

vi.mock("#/services/tts/tts_manager");
vi.mock("#/services/print/print_util");
vi.mock("#/platform/notifications", () => ({ show: async () => {} }));

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  signInAs();
  Global.enableReceiptSpeak = false;
});
afterEach(() => void vi.useRealTimers());

/** "<" is the delete key. */
function keyIn(keys: string, state = new CollectionPageState()) {
  for (const key of keys) state.keyed = key === "<" ? state.keyed.slice(0, -1) : state.keyed + key;
  return state;
}

test.each([
  ["0.1+0.2", "0.3"],
  ["12+3", "15.0"],
  ["12+", "12"],
  ["12+3<", "12"],
  ["1.239", "1.23"],
  ["+.1++.5.", "1.5"],
  ["0012.", "0012."],
])("the keys %s collect %s", (keys, total) => expect(keyIn(keys).figure("total")).toBe(total));

test("a head office needs a store, and no more than the total goes without discount", () => {
  signInAs(HEAD_OFFICE);
  const state = keyIn("12");
  expect([state.check(), toasts.current?.text]).toEqual([null, "请选择门店"]);
  state.choose(new MerchantList({ merchantCode: "S2", merchantName: "二号店" }));
  state.target = "unDiscount";
  expect(keyIn("12", state).check()).toMatchObject({ totalAmount: "12", unDiscountAmount: "12", merchantCode: "S2" });
  expect([keyIn(".01", state).check(), toasts.current?.text]).toEqual([null, "不参与优惠金额不可超过消费金额"]);
});

const MODEL = { totalAmount: "15.0", unDiscountAmount: "5", merchantCode: "", orderRemark: "散客" };
const PAID = { code: "SUCCESS", msg: "支付成功", payType: "WXPAY", totalAmount: 15, receiptAmount: 15 };
const PAYING = { code: "FAILED", subCode: "USER_PAYING", subMsg: "等待输入密码" };
const spoken = () => vi.mocked(speak).mock.calls.map(([text]) => text);
const charge = (code: string, onPaid = () => {}) => collectByCode(MODEL, code, { isOpen: () => true, onPaid });
const closeDialog = () => stack[stack.length - 1]?.close();

test("a payment without a readable time is announced once, whatever is pushed afterwards", async () => {
  Global.enableReceiptSpeak = true;
  const backend = fakeBackend({ pay: { ...PAID, payTime: "soon" } });
  const afterPaid = vi.fn();
  expect(await charge("1301", afterPaid)).toBe("paid");
  const [sent] = backend.sent("pay");
  expect(sent).toMatchObject({ merchantCode: "S1", authCode: "1301", totalAmount: "15.0", operatorId: "7" });
  handlePushInfo(PushResp.fromJson({ orderNo: sent!.outTradeNo, payType: 0, totalAmount: 15 }));
  expect(spoken()).toEqual(["微信收款15.0元"]);
  expect(printReceipt).toHaveBeenCalledOnce();
  expect(afterPaid).toHaveBeenCalledOnce();
});

test.each([
  ["no response", NO_ANSWER],
  ["an unknown code", { code: "BUSY" }],
] as const)("after %s the same number is queried at the same store, and nothing is sent again", async (_, pay) => {
  signInAs(HEAD_OFFICE);
  const backend = fakeBackend({ pay, "pay/query": PAID });
  const payment = collectByCode({ ...MODEL, merchantCode: "S2" }, "1301", { isOpen: () => true, onPaid() {} });
  await vi.advanceTimersByTimeAsync(1000);
  expect(await payment).toBe("paid");
  expect(backend.requests.map(({ params }) => params.merchantCode)).toEqual(["S2", "S2"]);
  expect(backend.sent("pay/query").map((one) => one.outTradeNo)).toEqual(
    backend.sent("pay").map((one) => one.outTradeNo),
  );
  expect(spoken()).toEqual(["微信收款15.0元"]); // although the switch is off
});

test("a cancelled payment is told once, and the next one gets all its 85 queries", async () => {
  const backend = fakeBackend({ pay: PAYING, "pay/query": { code: "FAILED", subMsg: "支付失败，请撤销订单" } });
  await Promise.all([charge("1304"), vi.advanceTimersByTimeAsync(1000)]);
  expect(spoken()).toEqual(["顾客取消支付"]);

  backend.replies["pay/query"] = PAYING;
  const second = charge("1306");
  await vi.advanceTimersByTimeAsync(400_000);
  closeDialog();
  expect(await second).toBe("unknown");
  expect(backend.sent("pay/query")).toHaveLength(1 + 85);
  expect(spoken()).toEqual(["顾客取消支付", "支付检测失败，请与顾客确认交易结果！"]);
});

test("a payment found by a query is paid, also when its page closes on the news", async () => {
  fakeBackend({ pay: PAYING, "pay/query": PAID });
  const page = open({ look: "page", draw: () => null });
  const payment = charge("1303", () => page.close());
  await vi.advanceTimersByTimeAsync(1000);
  expect(spoken()).toEqual(["微信收款15.0元"]);
  expect([await payment, page.isOpen]).toEqual(["paid", false]);
});

test("a payment is still announced after the cashier has stopped waiting", async () => {
  const backend = fakeBackend({ pay: PAYING, "pay/query": PAYING });
  const afterPaid = vi.fn();
  const payment = charge("1303", afterPaid);
  for (const _ of ["the wait", "outcome unknown"]) {
    await vi.advanceTimersByTimeAsync(2000);
    closeDialog();
  }
  expect(await payment).toBe("unknown");
  backend.replies["pay/query"] = PAID;
  await vi.advanceTimersByTimeAsync(10_000);
  expect(afterPaid).toHaveBeenCalledOnce();
});
