import { expect, HEAD_OFFICE, signIn, test } from "./journey";

test("a head office sees what each store sold, and in a period of its own", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await page.getByRole("button", { name: "商品销量" }).click();
  const total = page.getByText("合计").locator("..");
  await expect(total).toContainText(/合计\d+\/\d+/);
  const ofAll = await total.textContent();

  await page.getByRole("button", { name: "全部门店" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "海风小馆（滨江店）" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "确定" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect(total).toContainText(/合计\d+\/\d+/);
  const ofStore = await total.textContent();
  expect(ofStore).not.toBe(ofAll);

  await page.getByRole("button", { name: "其他" }).click();
  await page.getByRole("button", { name: "确定" }).click();
  await expect(page.getByRole("button", { name: "其他" })).toHaveAttribute("aria-pressed", "true");
  await expect(total).toContainText(/合计\d+\/\d+/);
  expect(await total.textContent()).not.toBe(ofStore);
});
