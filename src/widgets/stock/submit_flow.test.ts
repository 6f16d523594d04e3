import { beforeEach, expect, test, vi } from "vitest";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { Goods } from "#/model/goods/goods_list_resp";
import { Routes } from "#/router/routes";
import { GoodsCart, PRICED_GOODS } from "#/services/stock/goods_cart";
import { signInAs } from "#/testing/sign_in";
import { RequestFailed } from "#/utils/request_failed";
import { type Step, SubmitFlow } from "./submit_flow";

vi.mock("#/common/widgets/comm_dialog", () => ({ confirm: vi.fn(), showAgreeDialog: vi.fn() }));
beforeEach(() => {
  vi.resetAllMocks();
  signInAs();
});

function flowOf(reply: () => Promise<string | null> = async () => "D1") {
  const cart = new GoodsCart(PRICED_GOODS);
  cart.addOrUpdateGoods(new Goods({ goodsBarcode: "a", stockInCnt: 1 }));
  const sent: string[] = [];
  const step = (label: string, more?: Partial<Step<string>>): Step<string> => ({
    label,
    send(saved) {
      sent.push(`${label} ${saved}`);
      return reply();
    },
    ...more,
  });
  const close = vi.fn();
  const flow = new SubmitFlow(
    cart,
    [step("保存"), step("提交", { locks: true }), step("审核", { after: "提交", closes: true })],
    Routes.stockInRecordListPage,
    close,
  );
  const press = (label: string) => flow.press(flow.steps.find((one) => one.label === label)!);
  const open = () => flow.steps.filter((one) => flow.isOpen(one)).map(({ label }) => label);
  return { flow, cart, sent, close, press, open };
}

test("a step is sent once, ends those before it and hands its number on", async () => {
  const { flow, cart, sent, close, press, open } = flowOf();
  expect(open()).toEqual(["保存", "提交"]);
  await Promise.all([press("提交"), press("提交"), press("保存")]);
  expect([open(), flow.frozen]).toEqual([["审核"], true]);
  await press("审核");
  expect(sent).toEqual(["提交 null", "审核 D1"]);
  expect([close.mock.calls.length, cart.length]).toEqual([1, 0]);
});

test("nothing can be changed while a step is under way, and everything again after its refusal", async () => {
  let refuse = (_: null) => {};
  const { flow, sent, press, open } = flowOf(() => new Promise((resolve) => (refuse = resolve)));
  const pressed = press("提交");
  await vi.waitFor(() => expect(sent).toHaveLength(1));
  expect(flow.frozen).toBe(true);
  refuse(null);
  await pressed;
  expect([open(), flow.frozen, flow.wasSent]).toEqual([["保存", "提交"], false, false]);
});

test("after a lost response no step is sent without a warning", async () => {
  const { flow, sent, press } = flowOf(() => Promise.reject(new RequestFailed("offline")));
  await press("保存");
  expect(confirm).toHaveBeenCalledWith(expect.any(String), expect.objectContaining({ title: "保存结果未知" }));
  expect(flow.wasSent).toBe(true);
  // Its lines are not given up without a question.
  vi.mocked(confirm).mockResolvedValueOnce(false);
  expect(await flow.mayLeave()).toBe(false);
  // The warning is closed, and then answered with 仍要提交.
  vi.mocked(showAgreeDialog).mockResolvedValueOnce(undefined).mockResolvedValueOnce(false);
  await press("提交");
  expect(sent).toHaveLength(1);
  await press("提交");
  expect(sent).toHaveLength(2);
});

test("an equal document goes out from another form only after a warning, also after a restart", async () => {
  await flowOf(() => Promise.reject(new RequestFailed("offline"))).press("提交");
  signInAs(); // what the app keeps in memory goes with the session
  const [other, equal] = [flowOf(), flowOf()];
  other.cart.addOrUpdateGoods(new Goods({ goodsBarcode: "b", stockInCnt: 1 }));
  await other.press("提交");
  expect([other.sent.length, vi.mocked(showAgreeDialog).mock.calls.length]).toEqual([1, 0]);
  vi.mocked(showAgreeDialog).mockResolvedValueOnce(undefined).mockResolvedValueOnce(false);
  await equal.press("提交");
  expect(equal.sent).toHaveLength(0);
  await equal.press("提交");
  await flowOf().press("提交");
  expect([equal.sent.length, vi.mocked(showAgreeDialog).mock.calls.length]).toEqual([1, 2]);
});
