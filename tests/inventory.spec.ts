import type { Page } from "@playwright/test";
import {
  button,
  expect,
  HEAD_OFFICE,
  heading,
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

/** 鹭江饮用天然水 550ml: 168 in stock, 24 to the case. */
const WATER = "6923450001035";
const CASE_OF_WATER = "6923451001034";

async function typeIntoCamera(page: Page, code: string) {
  await top(page).getByPlaceholder("请输入商品条码").fill(code);
  await page.keyboard.press("Enter");
}

test("a stock-in, a surplus and a count reach the stock list and the ledger, each once", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/stockInRecordListPage");
  await tap(page, "新建自采入库");
  await tap(page, /^供应商/);
  await shows(page, "厦门鹭江饮品有限公司");
  await expect(button(page, /^(管理|新增供应商)$/)).toHaveCount(0); // suppliers are the head office's
  await tap(page, "厦门鹭江饮品有限公司");
  await tap(page, "开始入库");
  await shows(page, "共 0 种 0 件");
  await scan(page, CASE_OF_WATER);
  await tap(page, /x24/);
  await top(page).getByLabel("采购单价").fill("0.95");
  await tap(page, "保存");
  await agree(page, "提交");
  await agree(page, "入库");
  await expect(rows(page).first()).toContainText("共22.8元");

  await openPage(page, "/stockAdjustRecordListPage");
  await tap(page, "新建库存调整单");
  // The direction follows the type that was chosen last.
  for (const type of ["报损", "报溢"]) {
    for (const name of [/^调整类型/, type, "确定"]) await tap(page, name);
  }
  await tap(page, "选择商品");
  await top(page).getByLabel("实际入库量").first().fill("2");
  await tap(page, "确认");
  await agree(page, "提交");
  await agree(page, "审核");
  await expect(rows(page).first()).toContainText("共2.1元");

  // 194 by the books; 192 are counted, by scanner and by camera.
  await openPage(page, "/fastInventoryListPage");
  await tap(page, "新建盘点单");
  await tap(page, "开始盘点");
  // A scan that lands in a count field does not count those goods as 0, and leaves a 0 that was typed.
  await tap(page, "选择商品");
  const count = top(page)
    .getByRole("textbox", { name: /盘点数量/ })
    .nth(1);
  for (const isTyped of [false, true]) {
    await (isTyped ? count.fill("0") : count.focus());
    await scan(page, WATER);
    await expect(heading(page, "查询商品")).toBeVisible();
    await tap(page, "返回");
    await shows(page, isTyped ? "已选 1 种 0 件" : "已选 0 种");
  }
  await count.fill(""); // an emptied field is no 0
  await tap(page, "返回");
  await tap(page, "保存草稿");
  await expect(toast(page, "请选择快速盘点商品")).toBeVisible();
  await scan(page, "6900000000000");
  await expect(toast(page, "未查到该商品")).toBeVisible();
  await scan(page, CASE_OF_WATER);
  await shows(page, "共 1 种 24 件");
  await loseRequest(page, "**/getAllPackageByBarcode");
  await scan(page, WATER);
  await tap(page, "保存草稿");
  await expect(toast(page, "有扫码未计入")).toBeVisible();
  await tap(page, "重试");
  await shows(page, "共 1 种 25 件");
  await tap(page, "扫码选择");
  await typeIntoCamera(page, CASE_OF_WATER);
  await shows(page, "已盘点数量：25");
  await expect(top(page).getByLabel("盘点数量")).toHaveValue("24");
  await top(page).getByLabel("盘点数量").fill("167");
  await tap(page, "确认");
  await tap(page, "返回");
  await shows(page, "盘亏 2.00");

  await loseAnswer(page, "**/saveFastRecord");
  await tap(page, "保存草稿");
  await tap(page, "知道了");
  await tap(page, "返回");
  await tap(page, "确定");
  const counted = rows(page).filter({ hasText: "总数 192.0" });
  await counted.getByRole("button", { name: "编辑" }).click();
  // The refused button keeps the focus, but a scanner's Enter does not press it.
  await page.route("**/updateFastRecord", (route) => route.fulfill({ json: { code: "FAIL", msg: "请稍后再试" } }), {
    times: 1,
  });
  await tap(page, "提交");
  await expect(toast(page, "请稍后再试")).toBeVisible();
  await scan(page, WATER);
  await tap(page, "返回");
  await counted.getByRole("button", { name: "编辑" }).click();
  await tap(page, "提交");
  await counted.getByRole("button", { name: "审核" }).click();
  await shows(page, "盘亏 2.0");
  await agree(page, "审核");
  await expect(counted).toContainText("已审核");

  await openPage(page, "/inventoryManagerPage");
  await tap(page, "筛选");
  await tap(page, "确认");
  await expect(top(page).getByRole("button", { pressed: true })).toHaveCount(0); // these are goods of all categories
  await tap(page, /^鹭江饮用天然水 550ml\s*库存：\s*192/);
  await tap(page, "出入库明细");
  await expect(rows(page).nth(0)).toHaveText(/出库—快速盘点单-2.*库存：192$/);
  await expect(rows(page).nth(1)).toHaveText(/入库—库存调整单\+2.*库存：194$/);
  await expect(rows(page).nth(2)).toHaveText(/入库—自采入库单\+24.*库存：192$/);
});

test("a head office counts a store against a task, changes the count and voids it", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/inventoryPhysicalListPage");
  await tap(page, "新建盘点单");
  await tap(page, "开始盘点");
  await expect(toast(page, "请先选择门店")).toBeVisible();
  await tap(page, /^盘点机构/);
  await tap(page, /中山路店/);
  await tap(page, "确定");
  await tap(page, /^关联任务单号/);
  await tap(page, /^酒水专项盘点/);
  await tap(page, "确定");
  await top(page).getByPlaceholder("请输入盘点区域名称").fill("吧台");
  await tap(page, "开始盘点");

  // Nothing left is a result too, but only when it is ticked.
  await tap(page, "选择商品");
  await top(page).getByText("酒水", { exact: true }).click();
  await shows(page, "商品库存：240.0");
  await expect(button(page, "减少").last()).toBeDisabled();
  for (const step of ["增加", "减少"]) await button(page, step).last().click();
  await top(page).getByLabel("盘点数量（件）").first().fill("238");
  await top(page).getByRole("checkbox").last().click();
  await tap(page, "返回");
  await shows(page, "盘亏 72.00");
  await button(page, "保存").dblclick();

  const counted = rows(page).filter({ hasText: "吧台" });
  await counted.getByText("总数 238.0").click();
  await shows(page, "基本信息");
  await tap(page, "编辑");
  await tap(page, "继续盘点");
  const count = async (pieces: string) => {
    await tap(page, /^鹭岛啤酒.*238/);
    await top(page).getByLabel("盘点数量").fill(pieces);
    await tap(page, "保存");
  };
  // What is given up does not come back.
  await count("500");
  await tap(page, "返回");
  await tap(page, "确定");
  await tap(page, "继续盘点");
  await count("240");
  await shows(page, "盘平 1");
  await tap(page, "完成");
  await counted.getByText("总数 240.0").click();
  await agree(page, "删除");
  await expect(counted).toContainText("已作废");
});

test("a supplier is added, changed and deleted from the picker", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/supplierSelectedPage");
  await tap(page, "新增供应商");
  await top(page).getByLabel("供应商名称").fill("同安蔬菜合作社");
  await tap(page, "结算方式");
  await tap(page, "货到付款");
  await tap(page, "保存");
  await tap(page, "管理");
  await expect(button(page, "管理")).toHaveCount(0);
  await tap(page, "同安蔬菜合作社");
  await shows(page, "货到付款");
  await top(page).getByLabel("供应商名称").fill("同安蔬果合作社");
  await tap(page, "保存");
  await tap(page, "同安蔬果合作社");
  await tap(page, "删除");
  await tap(page, "确定");
  await tap(page, "返回");
  await expect(button(page, "管理")).toBeVisible();
  await expect(top(page).getByRole("button", { name: /水产行|合作社/ })).toHaveText(["高崎渔港水产行"]);
});
