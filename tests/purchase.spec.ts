import {
  button,
  expect,
  HEAD_OFFICE,
  loseAnswer,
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

/** 鹭江饮用天然水 550ml: at a cost of 1.05, 24 to the case. */
const WATER = "6923450001035";

test("two cases are ordered from a supplier, audited and delivered, and the ledger shows them once", async ({
  page,
}) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/purchaseRecordListPage");
  await tap(page, "新建采购单");
  await tap(page, /^要货机构/);
  await tap(page, "海风小馆（滨江店）");
  await tap(page, /^配送机构/);
  await tap(page, "鹭岛酒水商贸有限公司");
  await top(page).getByLabel("订金金额").fill("50");
  await tap(page, "确认");
  await tap(page, "选择商品");
  await top(page).getByText("酒水", { exact: true }).click();
  await shows(page, "鹭岛啤酒 500ml");
  await button(page, "增加").first().click();
  await button(page, "增加").first().click();
  await shows(page, "已选 1 种 24 件");
  await tap(page, "确认");
  await shows(page, "合计￥100.8000");
  await expect(button(page, "提交")).toBeDisabled();
  await agree(page, "保存");
  await agree(page, "提交");

  const order = rows(page).filter({ hasText: "共100.80元" });
  await expect(order).toContainText("未审核");
  const no = (await order.getByText(/^CG\d+$/).textContent()) ?? "";
  await order.getByText(no).click();
  await shows(page, "基本信息");
  await agree(page, "审核");
  await expect(order).toContainText("待发货");

  await openPage(page, "/deliveryRecordListPage");
  await tap(page, "新建配送单");
  await tap(page, /^原始单号/);
  await top(page).getByText(no).click();
  await tap(page, "确认");
  await shows(page, /^50$/);
  await tap(page, "确认");
  await shows(page, "共 1 种 2 件");
  await agree(page, "保存");
  await agree(page, "提交");

  const delivery = rows(page).filter({ hasText: "共100.8元" });
  await delivery.getByRole("button", { name: "审核" }).click();
  await loseAnswer(page, "**/reviewDelivery");
  await tap(page, "确认");
  await tap(page, "知道了");
  await expect(delivery).toContainText("已发货");

  await openPage(page, "/inventoryManagerPage");
  await top(page).getByText("酒水", { exact: true }).click();
  await tap(page, /^鹭岛啤酒 500ml\s*库存：\s*216/);
  await tap(page, "出入库明细");
  await expect(rows(page).first()).toHaveText(/出库.*-24.*库存：216$/);
});

test("a stored order takes the form's changes only after 确认, at its stored price", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/purchaseRecordListPage");
  await tap(page, "新建采购单");
  await tap(page, /^配送机构/);
  await tap(page, "屿上便利总仓");
  await tap(page, "确认");
  await shows(page, "请添加商品");
  await scan(page, "6900000000000");
  await expect(toast(page, "未查到该商品")).toBeVisible();
  await scan(page, WATER);
  await shows(page, "共 1 种 24 件");
  await agree(page, "保存");
  await expect(toast(page, "保存成功")).toBeVisible();
  await tap(page, "返回");
  await top(page).getByText("共25.20元").click();
  await shows(page, "基本信息");

  await page.route("**/goodsCodeByMessageList", async (route) => {
    const today = await (await route.fetch()).text();
    await route.fulfill({ body: today.replaceAll('"wholesalePrice":1.05', '"wholesalePrice":2') });
  });
  const scanned = () => scan(page, WATER);
  const picked = async () => {
    await tap(page, "选择商品");
    await rows(page).filter({ hasText: WATER }).getByRole("button", { name: "增加" }).click();
    await shows(page, "已选 1 种 48 件");
    await tap(page, "确认");
  };
  const addCase = async (add: () => Promise<void>) => {
    await tap(page, "编辑");
    await top(page).getByLabel("订金金额").fill("8.5");
    await tap(page, "确认");
    await shows(page, "共 1 种 24 件");
    await add();
    await shows(page, "共 1 种 48 件");
    await shows(page, "合计￥50.4000");
  };
  await addCase(scanned);
  await tap(page, "返回");
  await tap(page, "返回");
  await tap(page, "退出");
  await shows(page, "共 1 种 24.0 件,合计￥25.2");
  await expect(top(page).getByText("8.5", { exact: true })).toHaveCount(0);

  await addCase(picked);
  await tap(page, "确认");
  await shows(page, "共 1 种 48.0 件,合计￥50.4");
  await agree(page, "提交");
  await top(page).getByText("共50.40元").click();
  await shows(page, "基本信息");
  await shows(page, "未审核");
  await shows(page, /^8\.5$/);

  // Another till has raised the order since the list was read.
  await tap(page, "返回");
  await page.route(
    "**/getOrderList",
    async (route) => route.fulfill({ body: (await (await route.fetch()).text()).replace('"50.40"', '"504.00"') }),
    { times: 1 },
  );
  await rows(page).filter({ hasText: "共50.40元" }).getByRole("button", { name: "审核" }).click();
  await tap(page, "确认");
  await shows(page, "单据有变化");
  await tap(page, "知道了");
  await expect(rows(page).filter({ hasText: "共50.40元" })).toContainText("未审核");
});
