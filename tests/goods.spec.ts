import { expect, openPage, SHOP, signIn, test } from "./journey";

test("a shop's goods stand by category, and the list loads on as it is read", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/goodsManagerPage");
  await expect(page.getByText("商品数：11")).toBeVisible();
  await page.getByText("海屿牧场原味酸奶 200g").scrollIntoViewIfNeeded();
  await expect(page.getByText("海屿牧场鲜牛奶 950ml")).toBeVisible();

  await page.getByRole("button", { name: "展开零食" }).click();
  await page.getByRole("button", { name: "坚果炒货" }).click();
  await expect(page.getByText("商品数：3")).toBeVisible();
  await page.getByRole("button", { name: "节日礼盒" }).click();
  await expect(page.getByText("暂无商品")).toBeVisible();
});
