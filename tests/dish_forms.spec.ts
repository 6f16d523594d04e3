import { button, expect, openPage, STORE, signIn, tap, test } from "./journey";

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
  await tap(page, "返回");
  await expect(large).toHaveCount(0);
  await expect(skus).toContainText("大杯15.480");

  await editSkus();
  await large.getByLabel("售价").fill("16.05");
  await large.getByLabel("会员价").fill("");
  await tap(page, "保存");
  await expect(skus).toContainText("大杯16.0580");

  await button(page, "编辑/新增").last().click();
  await page.getByRole("button", { name: "添加选项" }).first().click();
  await page.getByPlaceholder("请输入属性选项").fill("不添加糖");
  await tap(page, "确定");
  await tap(page, "保存");
  await expect(page.getByText("属性设置")).toHaveCount(0);

  const chooser = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "添加", exact: true }).first().click();
  await (await chooser).setFiles({ name: "photo.png", mimeType: "image/png", buffer: PHOTO });
  await expect(page.getByRole("img", { name: "图片2" })).toHaveAttribute("src", /photos/);
  await page.getByLabel("名称").fill("招牌仙草奶茶");
  await tap(page, "保存");
  await expect(page.getByText("保存成功")).toBeVisible();

  await openPage(page, "/orderMealManagerPage", { data: null });
  await tap(page, "展开酒水饮品");
  await tap(page, "奶茶");
  const row = page.getByTestId("dish").filter({ hasText: "招牌仙草奶茶" });
  await expect(row).toContainText("￥12.1");
  await row.getByRole("button", { name: "选择" }).click();
  const sheet = page.getByRole("dialog");
  await sheet.getByRole("button", { name: "大杯" }).click();
  await sheet.getByRole("button", { name: "不添加糖" }).click();
  await expect(sheet.getByRole("button", { name: "￥16.05 选好了" })).toBeVisible();
});

test("dishes of every kind are made, sold from the menu and deleted", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/dishManagerPage", { data: null });
  await tap(page, "当季新品");
  await tap(page, "新建菜品");
  const begin = async (kind: string, name: string) => {
    await page.getByRole("button", { name: kind }).click();
    await page.getByLabel("名称").fill(name);
    await page.getByRole("button", { name: /分类/ }).last().click();
    await tap(page, "当季新品");
  };
  const setSku = async (unit: string, price: string) => {
    await page.getByRole("button", { name: "编辑/新增" }).first().click();
    await tap(page, "选择单位");
    await tap(page, unit);
    await tap(page, "确定");
    await page.getByLabel("售价").fill(price);
    await tap(page, "保存");
    await expect(page.getByText("多规格设置")).toHaveCount(0);
    await expect(page.getByRole("table")).toContainText(price);
  };
  const saved = async () => {
    await expect(page.getByText("保存成功")).toBeVisible();
    await expect(page.getByLabel("名称")).toHaveCount(0);
  };

  await begin("普通菜", "椒盐虾");
  await tap(page, "保存");
  await expect(page.getByText("请设置商品规格")).toBeVisible();
  await setSku("份", "38.05");
  await tap(page, "保存并继续添加");
  await expect(page.getByLabel("名称").last()).toHaveValue("");
  await tap(page, "返回");
  await saved();
  await begin("称重菜", "活石斑");
  await setSku("斤", "88");
  await tap(page, "保存");
  await saved();

  await begin("套餐", "鲜虾双人餐");
  await page.getByLabel("套餐价格").fill("120");
  await page.getByLabel("套餐价格").fill("");
  await tap(page, /添加\/编辑/);
  await tap(page, "添加组合");
  await page.getByLabel("组合名称").fill("主菜");
  await page.getByLabel("可选数量").fill("0");
  await tap(page, "保存");
  await expect(page.getByText("请输入可选数量")).toBeVisible(); // 0 could never be ordered
  await page.getByLabel("可选数量").fill("2");
  await tap(page, /套餐菜品/);
  await tap(page, "当季新品");
  await tap(page, "椒盐虾");
  await tap(page, "活石斑");
  await tap(page, "确定");
  await expect(page.getByRole("button", { name: /已选2件/ })).toBeVisible();
  await tap(page, "保存");
  await tap(page, "保存");
  await expect(page.getByText("请输入售价")).toBeVisible();
  await page.getByLabel("套餐价格").fill("108.8");
  await tap(page, "保存");
  await saved();
  await tap(page, "返回");

  await openPage(page, "/orderMealManagerPage", { data: null });
  const inMenu = page.getByTestId("dish").filter({ has: page.getByRole("heading") });
  await expect(inMenu.first()).toBeVisible();
  await tap(page, "当季新品");
  await expect(inMenu).toContainText([/椒盐虾.*￥38.05/, /鲜虾双人餐.*￥108.8/]); // nothing is weighed at a table
  await inMenu.filter({ hasText: "椒盐虾" }).getByRole("button", { name: "增加" }).click();
  await inMenu.filter({ hasText: "鲜虾双人餐" }).getByRole("button", { name: "选择" }).click();
  await page.getByRole("button", { name: "活石斑" }).last().click();
  await tap(page, "￥108.8 选好了");
  await expect(page.getByTestId("sum")).toContainText("￥146.85");

  await page.goBack();
  await tap(page, "确认");
  await expect(page.getByText("选好了")).toHaveCount(0);
  await tap(page, "活石斑");
  await tap(page, "删除");
  await tap(page, "确定");
  await expect(page.getByText("删除成功")).toBeVisible();
  await expect(page.getByTestId("dish")).toHaveText([/椒盐虾/, /鲜虾双人餐/]);
});
