import type { Page } from "@playwright/test";
import { expect, openPage, SHOP, signIn, test } from "./journey";

const tilesOf = (page: Page) => page.locator("ul").last().getByRole("listitem");

test("the retail home shows the tiles that its user has arranged, also after a restart", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/home");
  await page.getByRole("button", { name: "全部应用" }).click();
  await page.getByRole("button", { name: "编辑" }).click();
  await page.getByRole("button", { name: "移除会员" }).click();
  for (const label of ["品牌", "单位"]) await page.getByRole("button", { name: label, exact: true }).click();
  await page.getByRole("button", { name: "采购退货" }).click();
  await expect(page.getByText("最多选择11个选项！")).toBeVisible();

  const cards = page.locator("[data-id]");
  await cards.first().scrollIntoViewIfNeeded();
  const [first, fourth] = [await cards.nth(0).boundingBox(), await cards.nth(3).boundingBox()];
  await page.mouse.move(first!.x + 30, first!.y + 30);
  await page.mouse.down();
  await expect(cards.first()).toHaveClass(/chosen/); // held long enough
  await page.mouse.move(fourth!.x + 30, fourth!.y + 30, { steps: 4 });
  await page.mouse.up();
  const order = ["库存查询", "在线商城", "原料管理", "资产"];
  await expect(cards).toContainText([...order, "库存调整"]);
  await page.getByRole("button", { name: "完成" }).click();
  await expect(tilesOf(page)).toHaveText([
    ...order,
    "库存调整",
    "实物盘点",
    "快速盘点",
    "自采入库",
    "交班",
    "品牌",
    "单位",
    "全部应用",
  ]);

  await signIn(page, SHOP);
  await openPage(page, "/home");
  await expect(tilesOf(page)).toContainText(order);
  await page.getByRole("button", { name: "第2页" }).waitFor();
  await page.getByRole("button", { name: "回到首页" }).evaluate((home: HTMLElement) => {
    document.querySelector<HTMLElement>("[aria-label=第2页]")!.click(); // the figures still turn when their page goes
    home.click();
  });
  await expect(page.getByText("常用功能")).toHaveCount(0);
  await expect(page.getByTestId("received")).toHaveCount(1);
});

test("the workbench leads to the retail home, whose card follows the figures chosen for it", async ({ page }) => {
  await signIn(page, SHOP);
  for (const name of ["工作台", "零售首页", "自定义数据", "移除退款金额"])
    await page.getByRole("button", { name }).click();
  await page.getByRole("switch", { name: "客单价", exact: true }).click();
  await page.getByRole("button", { name: "保存" }).click();
  await expect(page.getByRole("term").last()).toHaveText("客单价");
  await expect(page.getByRole("term").filter({ hasText: "退款金额" })).toHaveCount(0);
  await page.getByRole("button", { name: "返回" }).click();
  await expect(page.getByRole("heading", { name: "更多服务" })).toBeVisible();
});
