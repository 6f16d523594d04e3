import type { Page } from "@playwright/test";
import {
  button,
  expect,
  firstCard,
  HEAD_OFFICE,
  heading,
  loseRequest,
  openPage,
  SHOP,
  scan,
  settled,
  shows,
  signIn,
  tap,
  test,
  toast,
  top,
} from "./journey";

/** 168 in stock, at a cost of 1.05, 24 to the case. */
const WATER = "6923450001035";
const CASE_OF_WATER = "6923451001034";
const TOO_MANY = "退货数量不能大于可退库存";

const agree = (page: Page, name = "确定") => page.getByRole("dialog").getByRole("button", { name }).click();

test("goods are returned against a stock-in document, never more than is returnable", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/returnGoodsPage");
  await tap(page, "新建采购退货申请单");
  await tap(page, /^关联采购入库单/);
  await tap(page, "确认");
  await expect(toast(page, "请选择退货单")).toBeVisible();
  await firstCard(page).click();
  await tap(page, "确认");

  // Leaving the picker a second time keeps the supplier locked.
  await tap(page, /^关联采购入库单\s*RK/);
  await tap(page, "返回");
  await expect(button(page, "开始入库")).toBeVisible();
  await expect(button(page, /^供应商/)).toHaveCount(0);

  await tap(page, "开始入库");
  await button(page, /x \d/).first().click();
  const count = top(page).getByLabel("退货数量");
  const returnable = await count.inputValue();
  await count.fill("999");
  await expect(toast(page, TOO_MANY)).toBeVisible();
  await tap(page, "增加");
  await expect(count).toHaveValue(returnable);
  await count.fill("3");
  await tap(page, "确认");
  await expect(button(page, "提交")).toBeVisible();
  await expect(button(page, "选择商品")).toHaveCount(0);
  await tap(page, "提交");
  await tap(page, "审核");
  await agree(page);
  await expect(heading(page, "采购退货申请")).toBeVisible();
  await expect(firstCard(page)).toContainText("审核通过");

  await tap(page, "新建采购退货申请单");
  await tap(page, /^关联采购入库单/);
  await top(page).getByRole("radio").first().click();
  await tap(page, "确认");
  await tap(page, "开始入库");
  await expect(button(page, /x \d/).first()).toContainText(`x ${Number(returnable) - 3}件`);
});

test("an untied return is scanned, saved, reopened with its remarks and audited", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/returnGoodsPage");
  await tap(page, "新建采购退货申请单");
  await tap(page, /^供应商/);
  await tap(page, /^厦门鹭江饮品有限公司/);
  await top(page).getByPlaceholder("请输入备注（选填）").fill("临期");
  await tap(page, "开始入库");
  await shows(page, "请选择采购入库单或添加商品");
  await scan(page, CASE_OF_WATER);
  await shows(page, "共 1 种 24 件");
  await scan(page, "6900000000000");
  await expect(toast(page, "未查到该商品")).toBeVisible();
  await tap(page, "返回");
  await tap(page, /^关联采购入库单/);
  await firstCard(page).click();
  await tap(page, "确认");
  await shows(page, "关联采购入库单后，已选商品将被清空");
  await tap(page, "取消");
  await tap(page, "开始入库");
  await tap(page, /x 24件/);
  await top(page).getByLabel("退货数量").fill("150");
  await top(page).getByPlaceholder("退货原因").fill("瓶盖破损");
  await tap(page, "确认");
  await shows(page, "共 1 种 150 件");
  await scan(page, CASE_OF_WATER);
  await expect(toast(page, TOO_MANY)).toBeVisible();
  await tap(page, "保存");
  await expect(button(page, "保存")).toBeDisabled();
  await tap(page, "返回");

  await top(page).getByText("共 157.50元").click();
  await shows(page, "共 1 种，150 件, 合计：157.5元");
  await tap(page, "编辑");
  await expect(top(page).getByPlaceholder("请输入备注（选填）")).toHaveValue("临期");
  await tap(page, "开始入库");
  await tap(page, /x 150件/);
  await expect(top(page).getByPlaceholder("退货原因")).toHaveValue("瓶盖破损");
  await tap(page, "减少");
  await tap(page, "确认");
  await tap(page, "提交");
  await expect(button(page, "审核")).toBeEnabled();
  await tap(page, "返回");
  await shows(page, /^共 1 种，149 件/);
  await tap(page, "审核");
  await agree(page);
  await expect(firstCard(page)).toContainText("审核通过");

  await openPage(page, "/goodsStockSearchPage", { barcode: WATER });
  await shows(page, "19");
});

test("a head office acts on a return for the store whose return it is", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/returnGoodsPage");
  await tap(page, "新建采购退货申请单");
  await expect(toast(page, "请先选择门店！")).toBeVisible();

  await loseRequest(page, "**/returnStockDetail");
  await firstCard(page).getByRole("button", { name: "编辑" }).click();
  await expect(toast(page, /网络连接失败/)).toBeVisible();
  await firstCard(page).getByRole("button", { name: "作废" }).click();
  await agree(page);
  await expect(firstCard(page)).toContainText("删除");

  // Whatever the filter is set to, a return is tied to stock that its own store has bought.
  await openPage(page, "/returnRelationOrderPage", { data: { merchantCode: "S002" } });
  await tap(page, "筛选");
  await expect(button(page, /^仓库\/门店/)).toHaveCount(0);
  await tap(page, "重置");
  await tap(page, "确认");
  await expect(firstCard(page)).toContainText("海风小馆（滨江店）");
});

test("a row does not audit a return that another till has audited or changed since", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/returnGoodsPage");
  await page.route("**/returnStockDetail", (route) =>
    route.fulfill({ json: { code: "SUCCESS", result: { status: 2 } } }),
  );
  await button(page, "审核").first().click();
  await agree(page);
  await expect(toast(page, /^单据状态已变化/)).toBeVisible();

  await page.unroute("**/returnStockDetail");
  await settled(page);
  await page.route("**/returnStockRecord", async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replaceAll('"amount":', '"amount":1') });
  });
  await button(page, "审核").first().click();
  await agree(page);
  await expect(top(page)).toContainText("单据已有变化，本次操作没有执行");
});

test("returns are listed for days that are turned on wheels, or else for today", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/returnGoodsPage");
  await tap(page, "筛选");
  const from = button(page, "开始日期");
  const today = await from.innerText();
  for (const back of ["近7天", "重置"]) {
    await tap(page, "近7天");
    await expect(from).not.toHaveText(today);
    await tap(page, back);
    await expect(from).toHaveText(today);
  }
  await tap(page, "开始日期");
  const year = Number(today.slice(0, 4)) - 1;
  await top(page).getByText(`${year}年`).click();
  await tap(page, "确定");
  const request = page.waitForRequest(/returnStockRecord/);
  await tap(page, "确认");
  expect((await request).postData()).toContain(`${year}${today.slice(4)}`);
});
