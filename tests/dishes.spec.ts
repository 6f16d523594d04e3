import type { Page } from "@playwright/test";
import { expect, openPage, STORE, signIn, test } from "./journey";

const press = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true }).last().click();
/** A transparent dot. */
const PHOTO = Buffer.from(
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==",
  "base64",
);

test("what is changed in a dish is what the waiter sees, and going back changes nothing", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/dishesEditPage", { data: null, goodsId: 32 });
  const skus = page.getByRole("table");
  await expect(skus).toContainText("大杯15.480");

  const editSkus = () => page.getByRole("button", { name: "编辑/新增" }).first().click();
  await editSkus();
  const large = page.getByRole("region", { name: "规格2" });
  await large.getByLabel("售价").fill("99");
  await press(page, "返回");
  await expect(large).toHaveCount(0);
  await expect(skus).toContainText("大杯15.480");

  await editSkus();
  await large.getByLabel("售价").fill("16.05");
  await large.getByLabel("会员价").fill("");
  await press(page, "保存");
  await expect(skus).toContainText("大杯16.0580");

  await press(page, "编辑/新增");
  await page.getByRole("button", { name: "添加选项" }).first().click();
  await page.getByPlaceholder("请输入属性选项").fill("不添加糖");
  await press(page, "确定");
  await press(page, "保存");
  await expect(page.getByText("属性设置")).toHaveCount(0);

  const chooser = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "添加", exact: true }).first().click();
  await (await chooser).setFiles({ name: "photo.png", mimeType: "image/png", buffer: PHOTO });
  await expect(page.getByRole("img", { name: "图片2" })).toHaveAttribute("src", /photos/);
  await page.getByLabel("名称").fill("招牌仙草奶茶");
  await press(page, "保存");
  await expect(page.getByText("保存成功")).toBeVisible();

  await openPage(page, "/orderMealManagerPage", { data: null });
  await press(page, "展开酒水饮品");
  await press(page, "奶茶");
  const row = page.getByTestId("dish").filter({ hasText: "招牌仙草奶茶" });
  await expect(row).toContainText("￥12.1");
  await row.getByRole("button", { name: "选择" }).click();
  const sheet = page.getByRole("dialog");
  await sheet.getByRole("button", { name: "大杯" }).click();
  await sheet.getByRole("button", { name: "不添加糖" }).click();
  await expect(sheet.getByRole("button", { name: "￥16.05 选好了" })).toBeVisible();
});
