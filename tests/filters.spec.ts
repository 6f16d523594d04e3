import type { Page } from "@playwright/test";
import { expect, test } from "./journey";

/** The showcase with one component, and what that has answered so far. */
async function show(page: Page, name: string) {
  await page.goto(`/#showcase/${name}`);
  const exhibit = page.getByTestId(name);
  await expect(exhibit).toBeVisible();
  return { exhibit, answers: exhibit.locator("output") };
}

test("a tree starts with its first node selected, and opening a branch selects nothing", async ({ page }) => {
  const { exhibit, answers } = await show(page, "TreeSetView");
  await expect(answers).toHaveText("招牌推荐");
  await exhibit.getByRole("button", { name: "展开招牌推荐" }).click();
  await expect(answers).toHaveText("招牌推荐");
  await exhibit.getByRole("button", { name: "本地小炒" }).click();
  await expect(answers).toHaveText("招牌推荐 本地小炒");
  await expect(exhibit.locator("[aria-pressed=true]")).toHaveText("本地小炒");
});

test("a row of pills marks and reports the one tapped", async ({ page }) => {
  const { exhibit, answers } = await show(page, "DarazoMenuSelectWidget");
  await expect(exhibit.locator("[aria-pressed=true]")).toHaveText("会员支付");
  await exhibit.getByText("支付宝").click();
  await expect(exhibit.locator("[aria-pressed=true]")).toHaveText("支付宝");
  await expect(answers).toHaveText("2");
});

test("a filter bar opens one panel at a time, and a tap beside it closes it", async ({ page }) => {
  const { exhibit, answers } = await show(page, "QVRDropDownHeader, QVRDropDownMenu");
  const open = exhibit.locator("[aria-expanded=true]");
  await exhibit.getByText("来源").click();
  await expect(exhibit.getByText("小程序")).toBeVisible();
  await exhibit.getByText("支付方式").click();
  await expect(exhibit.getByText("小程序")).toBeHidden();
  await exhibit.getByText("支付宝").click();
  await expect(open).toHaveCount(0);
  await exhibit.getByText("来源").click();
  await page.mouse.click(180, 480);
  await expect(open).toHaveCount(0);
  await expect(exhibit.getByText("小程序")).toBeHidden();
  await exhibit.getByText("筛选").click();
  await expect(open).toHaveText("筛选");
  await expect(answers).toHaveText("0 1 0 2");
});
