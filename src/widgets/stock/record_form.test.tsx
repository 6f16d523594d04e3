// @vitest-environment happy-dom
import { beforeAll, expect, onTestFinished, test, vi } from "vitest";
import { createApp } from "vue";
import { followScanner } from "#/common/hardware_scanner";
import { Goods } from "#/model/goods/goods_list_resp";
import { ENTRY, type Entry, open } from "#/overlay/stack";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { GoodsCart, PRICED_GOODS } from "#/services/stock/goods_cart";
import { scan } from "#/testing/scanner";
import type { GoodsSource } from "./goods_source";
import { editLine } from "./line_actions";
import { PRICED_COUNTING } from "./priced_goods";
import { RecordForm } from "./record_form";
import { SubmitFlow } from "./submit_flow";

// The stubs draw nothing, so the buttons and notices that `press` and `failed` find are those of
// the form around the lines.
vi.mock("./goods_lines", () => ({ CartTotals: () => null, GoodsLines: () => null }));
// The real functions still run, but a test can replace one, as the test of what opens does with
// `pushForResult`.
vi.mock("#/router/application", { spy: true });
beforeAll(followScanner);

/** The form of a document whose scans wait for `answer`. */
function show() {
  const cart = new GoodsCart(PRICED_GOODS);
  cart.addOrUpdateGoods(new Goods({ goodsBarcode: "old", stockInCnt: 1 }));
  // One resolver per look-up, in the order of the scans, so a test decides when each is answered
  // and how.
  const answers: ((isRefused: boolean) => void)[] = [];
  const goods = {
    ...PRICED_COUNTING,
    cart,
    browse: vi.fn(),
    edit: Routes.stockInGoodsEditPage,
    // A refusal resolves to null, which the form keeps as a failed scan. Undefined would only show
    // a toast.
    scan: (goodsBarcode) =>
      new Promise((resolve) =>
        answers.push((isRefused) => resolve(isRefused ? null : new Goods({ goodsBarcode, stockInCnt: 24 }))),
      ),
  } as Partial<GoodsSource<Goods>> as GoodsSource<Goods>;
  const sent: number[] = [];
  const send = async () => {
    // Records the total at the moment of sending, which shows whether the pending scans were
    // counted first.
    sent.push(cart.totalCount);
    return "D1";
  };
  const page = open({ look: "page", draw: () => null });
  const flow = new SubmitFlow({
    cart,
    steps: [{ label: "保存", send }],
    list: Routes.stockInRecordListPage,
    close: () => page.close(),
  });
  const host = document.body.appendChild(document.createElement("div"));
  const app = createApp(() => <RecordForm title="" goods={goods} flow={flow} />);
  app.provide(ENTRY, page as Entry).mount(host);
  onTestFinished(() => {
    app.unmount();
    host.remove();
    page.close();
  });
  // A label that matches no button is ignored. If several match, the first one in the page is
  // clicked.
  const press = (label: string) =>
    [...host.querySelectorAll("button")]
      .find((one) => (one.getAttribute("aria-label") ?? one.textContent) === label)
      ?.click();
  const failed = () => [...host.querySelectorAll("aside p")].map((one) => one.textContent);
  // Answers the oldest open look-up, and throws if there is none.
  return { cart, goods, page, press, failed, sent, answer: (isRefused = false) => answers.shift()!(isRefused) };
}
/**
 * A timer fires after the promise callbacks that are already queued, so an answer has reached the
 * cart by then.
 */
const soon = () => new Promise((resolve) => setTimeout(resolve));

// The cart starts with 1 piece and a look-up brings 24, hence 25. Once the page is closed, `add`
// drops goods whose `cart.document` is no longer the one of the scan.
test.each<[string, (cart: GoodsCart<Goods>) => void, number]>([
  ["go into the same document", () => {}, 25],
  ["not into another", (cart) => cart.clear(), 0],
  ["nor among lines that were given up", (cart) => cart.restore(), 0],
])("goods whose look-up is answered after the form has closed %s", async (_, next, count) => {
  const { cart, page, answer } = show();
  scan("6901234567892");
  page.close();
  next(cart);
  answer();
  await soon();
  expect(cart.totalCount).toBe(count);
});

test("a save waits for the scans before it", async () => {
  const { press, sent, answer } = show();
  scan("6901234567892");
  scan("6901234567892");
  press("保存");
  answer();
  await soon();
  // One of the two look-ups is still open, so `afterScans` holds the save back. After the second
  // answer it sends 1 + 24 + 24 = 49.
  expect(sent).toEqual([]);
  answer();
  await vi.waitFor(() => expect(sent).toEqual([49]));
});

// The line is tapped when it holds 24. `editLine` fetches its latest state only after the second
// answer, so the edit page gets 48.
test.each<[string, tap: (form: ReturnType<typeof show>) => unknown, page: object[]]>([
  ["扫码选择", ({ press }) => press("扫码选择"), [Routes.scanPage]],
  [
    "a line",
    ({ goods, cart }) => editLine(goods, cart.goodsList[0]!),
    [Routes.stockInGoodsEditPage, { goods: { stockInCnt: 48 } }],
  ],
])("%s opens once the scans before it are counted", async (_, tap, page) => {
  // Clears the calls of the previous row. The undefined result means nothing scanned or changed,
  // so no second page opens.
  const opened = vi.mocked(Application.pushForResult).mockReset().mockResolvedValue(undefined);
  const form = show();
  scan("6901234567892");
  scan("6901234567892");
  form.answer();
  await soon();
  tap(form);
  await soon();
  expect(opened).not.toHaveBeenCalled();
  form.answer();
  await soon();
  expect(opened.mock.calls).toMatchObject([page]);
});

test("a failed scan stays above the lines, and stops every save, until it has been counted or dismissed", async () => {
  const { cart, press, failed, sent, answer } = show();
  const [water, beer] = ["6901234567892", "6907654321098"];
  const answered = async (...refusals: boolean[]) => {
    refusals.forEach(answer);
    await soon();
  };
  for (const code of [water, water, water, beer, water]) scan(code);
  await answered(true, true, true, true, false);
  // The fifth scan was counted, so the cart now holds 1 + 24 = 25.
  expect(failed()).toEqual([`${water} ×3 未计入`, `${beer} 未计入`]);
  press("保存");
  await soon();

  // Presses the first notice's button, which looks up water three times; the new scan makes four.
  // One succeeds, giving 49, and three fail. Water was deleted from the map before the retry, so
  // it now comes after beer.
  press("重试");
  scan(water);
  await answered(false, true, true, true);
  expect([cart.totalCount, ...failed()]).toEqual([49, `${beer} 未计入`, `${water} ×3 未计入`]);
  // Dismisses beer, now the first notice. The three water scans still block the save until their
  // retry adds 72 to 49.
  press("关闭提示");
  press("保存");
  await soon();
  expect(sent).toEqual([]);
  press("重试");
  await answered(false, false, false);
  press("保存");
  await vi.waitFor(() => expect(sent).toEqual([121]));
});
