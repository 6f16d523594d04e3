/*
 * Drives the stock-in and stock adjustment pages in a browser, from an empty document or a stored
 * draft to its booking. The tests work through the shared journey helpers, and check the outcome
 * mostly in what the lists, totals and stock figures show afterwards. Within a test the steps
 * build on each other: a line typed early gives the sum that is looked for later. Lost and held
 * requests are set up before the press that sends them. Changes on a page count for booking only
 * once they are submitted, which several of the tests rely on.
 */
import {
  button,
  expect,
  HEAD_OFFICE,
  heading,
  holdRequest,
  loseAnswer,
  loseRequest,
  openPage,
  SHOP,
  scan,
  shows,
  signIn,
  tap,
  test,
  toast,
  top,
} from "./journey";
import { agree, rows } from "./stock_steps";

/** 鹭江饮用天然水 550ml: 168 in stock, at a cost of 1.05, 24 to the case. */
const WATER = "6923450001035";
const CASE_OF_WATER = "6923451001034";

test("goods are stocked in at a typed price, and a loss is booked once though its response is lost", async ({
  page,
}) => {
  await signIn(page, SHOP);
  await openPage(page, "/stockInRecordListPage");
  await tap(page, "新建自采入库");
  await tap(page, "开始入库");
  await expect(toast(page, "请先选择供应商")).toBeVisible();
  await tap(page, /^供应商/);
  await tap(page, /^厦门鹭江饮品有限公司/);
  await tap(page, "开始入库");

  // The price is typed before there is a count, and a scanned case leaves it.
  await tap(page, "选择商品");
  // The typed price has to outlive the lone point that follows. If the point replaced it, the sum
  // below could not be 23.75.
  await top(page).getByLabel("采购单价").first().fill("0.95");
  await top(page).getByLabel("采购单价").first().fill(".");
  await shows(page, "已选 0 种 0 件");
  await button(page, "增加").first().click();
  await tap(page, "确认");
  await shows(page, "共 1 种 1 件");
  // The case adds its 24 pieces to the one already there: 25 × 0.95 = 23.75.
  await scan(page, CASE_OF_WATER);
  await shows(page, "合计￥23.75");
  await scan(page, "6900000000000");
  await expect(toast(page, "未查到该商品")).toBeVisible();

  // Leaving the picker without 确认 takes nothing, and asks if something was changed there.
  await tap(page, "选择商品");
  // One up and one down leave the count as it was, so 返回 goes without a question. The second visit
  // ends with a changed count, and there 退出 has to be answered. The line is still x25 after both.
  for (const step of ["增加", "减少"]) await button(page, step).first().click();
  await tap(page, "返回");
  await tap(page, "选择商品");
  await button(page, "增加").first().click();
  await page.goBack();
  await tap(page, "退出");
  await tap(page, /x25/);
  await expect(top(page).getByLabel("实际入库量")).toBeFocused();
  // The field has the focus, yet the barcode must not end up in it as digits. The count stays 25
  // until 减少 makes it 24.
  await scan(page, WATER);
  await expect(top(page).getByLabel("实际入库量")).toHaveValue("25");
  await tap(page, "减少");
  await tap(page, "保存");
  await agree(page, "提交");
  await expect(button(page, "提交")).toBeDisabled();
  await agree(page, "入库");
  // 24 × 0.95 = 22.8. The sum in the list is written without a closing zero.
  await expect(top(page).getByRole("article").first()).toContainText(/已完成.*共22\.8元/);

  await openPage(page, "/stockAdjustRecordListPage");
  await tap(page, "新建库存调整单");
  await tap(page, /^调整类型/);
  // No type is picked here: 确定 takes the one that the choice opens with.
  await tap(page, "确定");
  await tap(page, "扫码选择");
  await scan(page, WATER); // into the scanner's page
  // 168 at the start and the 24 just booked make 192.
  await shows(page, "库存：192.0");
  await expect(top(page).getByLabel("实际入库量")).toBeFocused();
  // Here a second scan of the same goods counts one more, from 1 to 2, even with the focus in the
  // field.
  await scan(page, WATER);
  await expect(top(page).getByLabel("实际入库量")).toHaveValue("2");
  await tap(page, "确认");
  await shows(page, "共 1 种 2 件");
  await loseAnswer(page, "**/saveRevisionStockOrder");
  await agree(page, "提交");
  await tap(page, "知道了");
  // The page cannot know whether the first attempt was stored, so a second press asks before it
  // sends anything. 关闭 leaves it unsent.
  await tap(page, "提交");
  await expect(button(page, "仍要提交")).toBeVisible();
  await tap(page, "关闭");
  // The lines may be all that is left of the document.
  await tap(page, "返回");
  await tap(page, "退出");
  // The document is in the list although its response was lost. The click also fails if two
  // elements match, so a second copy with the same sum would be noticed. The sum is 2 × 1.05 =
  // 2.1.
  await top(page).getByText("共2.1元").click();
  // The back key waits for the response.
  const audit = holdRequest(page, "**/saveRevisionStockOrder");
  // The promise is kept and not awaited yet: the request starts only with this press, so waiting
  // for it earlier would never end.
  await agree(page, "审核");
  const held = await audit;
  await page.goBack();
  await held.continue();
  await expect(top(page).getByRole("article").filter({ hasText: "共2.1元" })).toContainText("已完成");

  await openPage(page, "/goodsStockSearchPage", { barcode: WATER });
  // 192 less the 2 lost pieces. Booking the loss twice would give 188.
  await shows(page, "190");
});

test("a save of unknown outcome is looked up in the list, and keeps its head and lines whatever is begun there", async ({
  page,
}) => {
  const begin = async (supplier: RegExp) => {
    await tap(page, "新建自采入库");
    await tap(page, /^供应商/);
    await tap(page, supplier);
    await tap(page, "开始入库");
    await shows(page, "请添加商品");
  };
  await signIn(page, SHOP);
  await openPage(page, "/stockInRecordListPage");
  await begin(/^厦门鹭江饮品有限公司/);
  await scan(page, CASE_OF_WATER);
  await shows(page, "共 1 种 24 件");
  await loseRequest(page, "**/retail/stock/in");
  await agree(page, "提交");

  await tap(page, "查看列表");
  // A second document, with another supplier and a single piece, is begun while the first is still
  // unsettled. Once it is left, the first must show its own 24 pieces again.
  await begin(/^海屿牧场乳业/);
  await scan(page, WATER);
  await shows(page, "共 1 种 1 件");
  await tap(page, "返回");
  await tap(page, "取消");
  await tap(page, "退出");
  await tap(page, "返回");
  await shows(page, "共 1 种 24 件");

  // The question before the retry leads there too.
  await tap(page, "提交");
  await tap(page, "查看列表");
  await expect(heading(page, "自采入库")).toBeVisible();
  await tap(page, "返回");
  // Looking at the list has not settled the question, so 提交 asks again, and only 仍要提交 sends the
  // document.
  await tap(page, "提交");
  await tap(page, "仍要提交");
  await agree(page, "入库");
  // The supplier is checked as well as the count, since the document begun in between had a
  // different one.
  await expect(rows(page).first()).toContainText(/已完成.*厦门鹭江饮品/);
  await rows(page).first().click();
  await shows(page, /^共 1 种 24\.00 件/);
});

test("a head office changes a draft on its page and through the form, and submits it", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/stockInRecordListPage");
  const draft = top(page).getByRole("article").filter({ hasText: "待提交" }).first();
  // The number is read now because the row is found by 待提交, which it no longer shows after it is
  // submitted.
  const no = (await draft.getByText(/^RK\d+$/).textContent()) ?? "";
  await draft.getByRole("button", { name: "编辑" }).click();

  await button(page, /x\d/).first().click();
  await tap(page, "移除商品");
  await button(page, /x\d/).first().click();
  await top(page).getByLabel("实际入库量").fill("0");
  await tap(page, "保存");
  await shows(page, /^共 1 种/);
  // 入库 would book the stored lines, which are no longer those on the page.
  await tap(page, "入库");
  await expect(toast(page, "单据已修改，请先提交")).toBeVisible();

  await tap(page, "编辑");
  // The heading is awaited first: a check for zero elements would also pass on a page that is not
  // drawn yet.
  await expect(heading(page, "编辑自采入库单")).toBeVisible();
  await expect(page.getByPlaceholder("请输入备注（选填）")).toHaveCount(0);
  await tap(page, /^供应商/);
  await tap(page, /^鹭岛酒水商贸有限公司/);
  await tap(page, "返回");
  // 取消 answers the question about leaving and stays on the form, so the new supplier is kept. It
  // turns up in the list at the end.
  await tap(page, "取消");
  await tap(page, "开始入库");
  await tap(page, /x\d/);
  await top(page).getByLabel("实际入库量").fill("3");
  await top(page).getByLabel("采购单价").fill("12.5");
  await tap(page, "保存");
  await shows(page, "合计￥37.50");
  // 确认 carries the form's lines to the document's page, 3 × 12.5 = 37.50. They are stored only by
  // the 提交 after it.
  await tap(page, "确认");
  await shows(page, "共 1 种 3.00 件,合计￥37.50");
  await agree(page, "提交");
  await expect(top(page).getByRole("article").filter({ hasText: no })).toContainText(/待入库.*鹭岛酒水.*共37\.5元/);
});

test("a loss that was turned into a surplus is not given up unasked, nor booked as a loss", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/stockAdjustRecordListPage");
  await rows(page).filter({ hasText: "报损" }).getByRole("button", { name: "编辑" }).first().click();
  await tap(page, "编辑");
  await tap(page, /^调整类型/);
  await tap(page, "报溢");
  await tap(page, "确定");
  await tap(page, "返回");
  await tap(page, "取消");
  // The new type reaches the document's page but is not submitted, so 审核 must refuse: it would
  // book the stored loss.
  await tap(page, "确认");
  await tap(page, "审核");
  await expect(toast(page, "单据已修改，请先提交")).toBeVisible();
  await tap(page, "返回");
  await tap(page, "退出");
  await expect(heading(page, "库存调整")).toBeVisible();
});

test("after a quick swipe, the first tap on 移除 removes the line", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/stockInRecordListPage");
  await button(page, "编辑").first().click();
  await shows(page, /^共 3 种/);
  const { x, y, width } = (await button(page, /x\d/).first().boundingBox())!;
  // Raw touch events are sent through the DevTools protocol, which lets each carry its own time.
  // The speed of the swipe then does not depend on how fast the test runs.
  const finger = await page.context().newCDPSession(page);
  const start = Date.now() / 1000;
  // The finger starts 40 px from the right edge and is 60 px from the left edge 30 ms later. The
  // last two moves cover 160 px in 20 ms.
  for (const [i, left] of [width - 40, 220, 120, 60].entries()) {
    const [type, timestamp] = [i ? "touchMove" : "touchStart", start + i / 100] as const;
    await finger.send("Input.dispatchTouchEvent", { type, timestamp, touchPoints: [{ x: x + left, y: y + 20 }] });
  }
  await finger.send("Input.dispatchTouchEvent", { type: "touchEnd", timestamp: start + 0.04, touchPoints: [] });
  // The tap follows at once, near the right edge of where the line lay before the swipe. One tap
  // has to be enough to go from 3 kinds to 2.
  await page.touchscreen.tap(x + width - 30, y + 20);
  await shows(page, /^共 2 种/);
});
