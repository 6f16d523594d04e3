/*
 * Sets two signed-in tills against each other on one backend, where one acts on a document or
 * order that the other has changed meanwhile. Both open the same item first, one of them changes
 * it, and the other then tries to act on what it still shows. The stale action must not be carried
 * out, and the till has to say so and, in several cases, show the new state. The order of the
 * steps makes the conflict, so a till must have loaded its page before the other one writes.
 */
import type { Browser, Page } from "@playwright/test";
import { button, expect, openPage, prepare, SHOP, STORE, settled, signIn, tap, test, toast, top } from "./journey";
import { agree, rows } from "./stock_steps";

/** Another till on the same backend. */
async function secondTill(browser: Browser, baseURL = "") {
  // A context of its own shares no cookies or storage with the first page, so the two tills sign
  // in separately.
  const context = await browser.newContext({ baseURL });
  const till = await context.newPage();
  await prepare(till);
  return till;
}

/**
 * Answers a question that is already open, whereas agree first presses the button that raises it.
 */
const answer = async (page: Page, name: string) => {
  await page.getByRole("dialog").getByRole("button", { name, exact: true }).click();
  await settled(page);
};

test("a stock-in is booked only as it was last seen, and one's own count goes over another till's only if wanted", async ({
  page,
  browser,
  baseURL,
}) => {
  const other = await secondTill(browser, baseURL);
  const document = (till: Page) => rows(till).filter({ hasText: "待入库" }).first();
  const count = async (till: Page, pieces: string) => {
    await button(till, /x\d/).first().click();
    await top(till).getByLabel("实际入库量").fill(pieces);
    await tap(till, "保存");
  };
  for (const till of [page, other]) {
    await signIn(till, SHOP);
    await openPage(till, "/stockInRecordListPage");
    await document(till).getByRole("button", { name: "编辑" }).click();
  }
  await count(other, "1000");
  await agree(other, "提交");

  await agree(page, "入库");
  await expect(top(page)).toContainText("单据已有变化，本次操作没有执行");
  await answer(page, "知道了");
  // After the refusal the page shows the other till's count, so its user now decides on what is
  // really stored.
  await expect(button(page, /x1000/)).toBeVisible();

  // The other till opens the document before the count of 5 is stored, so its own 6 is based on an
  // outdated state. Its 提交 therefore raises a question, and 覆盖 puts the 6 in place of the 5.
  await document(other).getByRole("button", { name: "编辑" }).click();
  await count(page, "5");
  await agree(page, "提交");
  await count(other, "6");
  await agree(other, "提交");
  await answer(other, "覆盖");
  // The first page's list still knows the document as it was before the 6. The first 入库 is refused
  // for that reason; the second goes through and brings no message, which is what null stands for.
  for (const reply of ["知道了", null]) {
    await document(page).getByRole("button", { name: "入库" }).click();
    await answer(page, "确认");
    if (reply) await answer(page, reply);
  }
  await expect(rows(page).filter({ hasText: "待入库" })).toHaveCount(0);
});

test("an adjustment that another till has turned from an issue into a receipt is not booked the old way", async ({
  page,
  browser,
  baseURL,
}) => {
  const other = await secondTill(browser, baseURL);
  const document = (till: Page) => rows(till).filter({ hasText: "待审核" }).first();
  // Starts from the list, so the 提交 at its end must lead back there before the next call.
  const choose = async (row: RegExp, choice: string) => {
    await document(other).getByRole("button", { name: "编辑" }).click();
    await tap(other, "编辑");
    await button(other, row).click();
    await tap(other, choice);
    await tap(other, "确定");
    await tap(other, "确认");
    await agree(other, "提交");
  };
  // The other till goes first: its change to 其他 has to be stored before this page loads the
  // document. Only the later change of 出入库标志 is then unknown to the page.
  for (const till of [other, page]) {
    await signIn(till, SHOP);
    await openPage(till, "/stockAdjustRecordListPage");
    if (till === other) await choose(/调整类型/, "其他");
  }
  await document(page).getByRole("button", { name: "编辑" }).click();
  await choose(/出入库标志/, "入库");
  await agree(page, "审核");
  await expect(top(page)).toContainText("单据已有变化，本次操作没有执行");
});

test("a stocktaking that another till has submitted is not made a draft again", async ({ page, browser, baseURL }) => {
  const other = await secondTill(browser, baseURL);
  for (const till of [page, other]) {
    await signIn(till, SHOP);
    await openPage(till, "/fastInventoryListPage");
    await rows(till).filter({ hasText: "待提交" }).getByRole("button", { name: "编辑" }).click();
  }
  await tap(page, "编辑");
  await tap(page, "继续盘点");
  await tap(other, "提交");
  // Pressed twice, because the first refusal must not make the page adopt the new state and let
  // the second save through. A submitted stocktaking would then be a draft again.
  for (let presses = 0; presses < 2; presses++) {
    await tap(page, "保存草稿");
    await expect(top(page)).toContainText("单据已有变化，本次操作没有执行");
    await answer(page, "知道了");
  }
});

test("a stock-in that another till has deleted leaves the list, once its page has found out", async ({
  page,
  browser,
  baseURL,
}) => {
  const other = await secondTill(browser, baseURL);
  // No first() here: the clicks need exactly one such row, and that row has to be gone at the end.
  const open = (till: Page) => rows(till).filter({ hasText: "待入库" });
  for (const till of [page, other]) {
    await signIn(till, SHOP);
    await openPage(till, "/stockInRecordListPage");
  }
  await open(page).getByRole("button", { name: "编辑" }).click();
  await open(other).getByRole("button", { name: "删除" }).click();
  await answer(other, "确认");
  await agree(page, "入库");
  await expect(toast(page, "单据不存在")).toBeVisible();
  await tap(page, "返回");
  // An empty list would meet this too, so the next check asks for other rows.
  await expect(open(page)).toHaveCount(0);
  await expect(rows(page)).not.toHaveCount(0);
});

test("a takeaway order that another till has accepted is not cancelled, and its card says so", async ({
  page,
  browser,
  baseURL,
}) => {
  const other = await secondTill(browser, baseURL);
  const order = (till: Page) => rows(till).filter({ hasText: "美团外卖" }).first();
  for (const till of [page, other]) {
    await signIn(till, STORE);
    await openPage(till, "/takeoutOrderPage");
  }
  await order(other).getByRole("button", { name: "确认接单" }).click();
  await expect(order(other)).toContainText("待出餐");
  // This card still offers 取消, as the page has not heard of the acceptance. The refusal names the
  // present state, and afterwards the card shows it too.
  await order(page).getByRole("button", { name: "取消" }).click();
  await answer(page, "确定");
  await expect(top(page)).toContainText("该订单现在是“待出餐”，本次操作没有执行");
  await answer(page, "知道了");
  await expect(order(page)).toContainText("待出餐");
});
