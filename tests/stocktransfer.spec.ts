/*
 * Follows stock transfers between a shop and its warehouse, and within one store, through the
 * pages that each side sees. The first test reads both stocks, sends goods through audit, dispatch
 * and receipt, and reads the stocks again to compare. The second takes the short way of a transfer
 * within a store, then empties a stored draft and voids it. A new transfer is begun merely to read
 * the stocks, so the picker is still open when the figures come back.
 */
import type { Page } from "@playwright/test";
import {
  button,
  enterCode,
  expect,
  firstCard,
  HEAD_OFFICE,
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
import { agree } from "./stock_steps";

/** 168 in the shop's stock. */
const WATER = "6923450001035";
const WAREHOUSE = { merchantCode: "H101", merchantName: "屿上便利总仓" };

async function choose(page: Page, row: RegExp, choice: string | RegExp) {
  // The choice counts only after 确定. The first match is taken, as a pattern may fit several
  // buttons.
  await tap(page, row);
  await button(page, choice).first().click();
  await tap(page, "确定");
}

/** Begins a transfer of water from the shop to the warehouse, and gives the stock of both. */
async function stocksOfWater(page: Page) {
  await tap(page, "新建调拨单");
  // The shop is made the sending side, so the first figure on the card is its own stock and the
  // second the warehouse's.
  await top(page).getByRole("radio", { name: "调出方" }).click();
  await choose(page, /^收货机构/, WAREHOUSE.merchantName);
  await tap(page, "扫码选择");
  await enterCode(page, WATER);
  const text = await firstCard(page).textContent();
  // The text of the card comes without gaps between its elements, so each label runs straight into
  // its number. slice(1) drops the whole match and leaves the shop's stock, then the warehouse's.
  // A card without both figures makes the test fail here.
  return /可用库存([\d.]+)调入方剩余库存([\d.]+)/
    .exec(text ?? "")!
    .slice(1)
    .map(Number);
}

test("goods are sent through audit, dispatch and receipt, and the two stocks add up as before", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/stockTransferRecordListPage");
  const [shop, warehouse] = await stocksOfWater(page);
  await top(page).getByLabel("实际入库量").fill("6");
  await tap(page, "确认");
  // With goods on the document the sides can no longer be swapped, as the stock shown belongs to
  // the sender.
  await top(page).getByRole("radio", { name: "调入方" }).click();
  await expect(toast(page, "已选择商品，不允许切换门店！")).toBeVisible();
  await agree(page, "保存");
  await expect(button(page, "保存")).toBeDisabled();
  await agree(page, "提交");

  await expect(firstCard(page)).toContainText("未审核");
  await agree(page, "审核");
  await tap(page, "调出");
  const dispatched = top(page).getByLabel("实际出库");
  await expect(dispatched).toHaveValue("6");
  // The field is emptied and typed key by key, so that it passes through "5." on the way.
  // Rewriting the text at each key would lose the point or the zero.
  await dispatched.fill("");
  await dispatched.pressSequentially("5.0");
  await expect(dispatched).toHaveValue("5.0");
  // Neither a lone point nor a barcode is a count.
  await dispatched.fill(".");
  await scan(page, "6923450001035");
  // The field falls back to the last real count, 5, and drops the typed zero.
  await expect(dispatched).toHaveValue("5");
  await agree(page, "调出");
  await expect(firstCard(page)).toContainText("待调入");
  // The shop has nothing left to do: the next step belongs to the receiver, whose list is opened
  // below.
  await expect(firstCard(page).getByRole("button")).toHaveCount(0);

  await openPage(page, "/stockTransferRecordListPage", { data: WAREHOUSE });
  await tap(page, "调入");
  await shows(page, "5.0/5.0");
  await agree(page, "调入");
  await expect(firstCard(page)).toContainText("已完成");

  await openPage(page, "/stockTransferRecordListPage");
  // The stocks move by the 5 that were dispatched, not by the 6 that were asked for, and the sum
  // of the two stays the same.
  expect(await stocksOfWater(page)).toEqual([shop! - 5, warehouse! + 5]);
});

test("a head office moves goods within a store, and voids a draft that has lost its lines", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/stockTransferRecordListPage");
  await tap(page, "新建调拨单");
  await expect(button(page, "审核")).toHaveCount(0);
  await choose(page, /^调拨类型/, "店内调拨");
  await choose(page, /^要货机构/, /大学城/);
  // Both sides are the same store, which goes with the type 店内调拨 chosen before.
  await choose(page, /^发货机构/, /大学城/);
  await tap(page, "选择商品");
  await button(page, "增加").first().click();
  await tap(page, "确认");
  await agree(page, "提交");
  await expect(button(page, "审核")).toBeEnabled();
  await expect(button(page, "保存")).toBeDisabled();
  await agree(page, "审核");
  // The audit alone completes it; there is no dispatch or receipt to go through.
  await expect(firstCard(page)).toContainText(/已完成.*店内调拨/);

  // One line is changed through the form, then all are removed on the document's page.
  await button(page, "编辑").first().click();
  await shows(page, /^共 3 种/);
  await tap(page, "编辑");
  await button(page, /x\d/).first().click();
  await top(page).getByLabel("调拨数量").fill("77");
  await tap(page, "保存");
  await tap(page, "确认");
  await shows(page, /\/77\.0$/);
  // The draft has 3 lines, so 2, 1 and 0 are left in turn. Waiting for each count keeps the next
  // press from hitting a line that is just going.
  for (const left of [2, 1, 0]) {
    await button(page, /--\/--/)
      .first()
      .click();
    await tap(page, "移除商品");
    await shows(page, new RegExp(`^共 ${left} 种`));
  }
  // A plain press and not agree: the refusal comes at once, with no question to confirm.
  await tap(page, "提交");
  await expect(toast(page, "调拨商品不能为空")).toBeVisible();
  await agree(page, "作废");
  await expect(toast(page, "作废调拨单成功")).toBeVisible();
});
