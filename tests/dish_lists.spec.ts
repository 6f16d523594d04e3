import type { Page } from "@playwright/test";
import { expect, HEAD_OFFICE, openPage, STORE, signIn, tap, test } from "./journey";

const dish = (page: Page, name: string) => page.getByTestId("dish").filter({ hasText: name });
/** What is done here to its menu, no other journey sees. */
const data = { merchantCode: "S002", merchantName: "海风小馆（滨江店）" };

test("the waiter's menu follows the order of the dishes, and what is sold out leaves it", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/dishManagerPage", { data });
  const rows = page.getByTestId("dish");
  await tap(page, "排序");
  const [first, second] = [await rows.nth(0).boundingBox(), await rows.nth(1).boundingBox()];
  await page.mouse.move(first!.x + 30, first!.y + 30);
  await page.mouse.down();
  const top = page.locator("[data-id]").first();
  await expect(top).toHaveClass(/chosen/); // held long enough
  await page.mouse.move(second!.x + 30, second!.y + 50, { steps: 4 });
  await expect(top).toContainText("海蛎煎"); // has made room
  await page.mouse.up();
  await tap(page, "保存");
  await expect(page.getByText("排序成功")).toBeVisible();

  await openPage(page, "/dishesInventoryPage", { data });
  await dish(page, "姜母鸭").getByRole("button", { name: "沽清" }).click();
  await expect(dish(page, "姜母鸭").last()).toContainText("已沽清");
  await tap(page, "本类沽清");
  await expect(page.getByRole("dialog")).toContainText(/沽清全部\d+个菜品/);
  await tap(page, "取消");
  await openPage(page, "/goodsSkuInventoryPage", { data });
  const large = dish(page, "自选沙茶面").filter({ hasText: "大碗" });
  await large.getByRole("button", { name: "售罄" }).click();
  await expect(large.getByRole("button", { name: "售卖" })).toBeVisible();

  await openPage(page, "/orderMealManagerPage", { data }); // as the waiter sees it
  const names = page.getByTestId("dish").getByRole("heading");
  await expect(names.first()).toBeVisible();
  await expect(names.filter({ hasText: /^海蛎煎|^自选沙茶面|^沙茶面|^口水鸡|^姜母鸭/ })).toContainText([
    "海蛎煎",
    "沙茶面",
    "自选沙茶面",
    "口水鸡",
  ]);
  await dish(page, "自选沙茶面").getByRole("button", { name: "选择" }).click();
  const sheet = page.getByRole("dialog");
  await expect(sheet.getByRole("button", { name: "小碗" })).toBeVisible();
  await expect(sheet.getByRole("button", { name: "大碗" })).toBeHidden();
  await page.goBack();
  await page.goBack();
  await tap(page, "确认");

  await page.getByRole("button", { name: "搜索" }).click();
  await page.getByPlaceholder("输入商品名称").fill("沙茶面");
  await page.keyboard.press("Enter");
  await large.last().getByRole("button", { name: "置满" }).click();
  await expect(large.last().getByRole("button", { name: "沽清" })).toBeVisible();
  await tap(page, "取消");
  await expect(large.getByRole("button", { name: "售罄" })).toBeVisible();
});

test("a head office keeps a store's categories", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/dishManagerPage", { data });
  await tap(page, "分类管理");
  await tap(page, "新增分类");
  await tap(page, "保存");
  await expect(page.getByText("分类名称不能为空")).toBeVisible();
  await page.getByLabel("名称").fill("下午茶");
  await tap(page, "保存");
  await expect(page.getByLabel("名称")).toBeHidden();
  await tap(page, "展开酒水饮品");
  await tap(page, "编辑奶茶");
  await expect(page.getByLabel("名称")).toHaveValue("奶茶");
  await tap(page, "删除");
  await tap(page, "确定");
  await expect(page.getByText("分类下还有菜品，不能删除")).toBeVisible();
  await page.getByLabel("名称").fill("鲜奶茶");
  await tap(page, "保存");
  await expect(page.getByRole("button", { name: "编辑下午茶" })).toBeVisible();
  await tap(page, "返回");

  await tap(page, "展开酒水饮品");
  await tap(page, "鲜奶茶");
  await expect(dish(page, "仙草奶茶")).toBeVisible();
  await tap(page, "下午茶");
  await expect(page.getByText("暂无商品")).toBeVisible();
});

test("dishes of a set meal are picked by category and by name", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/dishSelectPage", { data: null, merchant: null });
  await tap(page, "海蛎煎");
  const oysters = dish(page, "海蛎煎");
  await tap(page, "增加");
  await tap(page, "请输入商品名称");
  await page.getByPlaceholder("请输入商品名称").fill("海");
  await page.keyboard.press("Enter");
  await expect(page.getByText("商品数：2")).toBeVisible(); // the set meal is left out
  await expect(oysters.last().getByRole("textbox")).toHaveValue("2");
  await oysters.last().getByRole("button", { name: "减少" }).click();
  await tap(page, "确定");
  await expect(page.getByText("查询商品")).toBeHidden();
  await expect(oysters.getByRole("textbox")).toHaveValue("1");
});
