import { button, enterCode, expect, HEAD_OFFICE, loseAnswer, openPage, SHOP, signIn, tap, test } from "./journey";

test("a shop's goods stand by category, and the list loads on as it is read", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/goodsManagerPage");
  await expect(page.getByText("商品数：11")).toBeVisible();
  await page.getByText("海屿牧场原味酸奶 200g").scrollIntoViewIfNeeded();
  await expect(page.getByText("海屿牧场鲜牛奶 950ml")).toBeVisible();

  await tap(page, "展开零食");
  await tap(page, "坚果炒货");
  await expect(page.getByText("商品数：3")).toBeVisible();
  await tap(page, "节日礼盒");
  await expect(page.getByText("暂无商品")).toBeVisible();
});

test("scanned goods are saved once, though their package is refused at first", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/goodsManagerPage");
  await tap(page, "方便速食");
  await tap(page, "新增商品");
  await enterCode(page, "6924100123459");
  await expect(page.getByLabel("商品名称")).toHaveValue("清凉薄荷糖 35g");
  await expect(page.getByLabel("零售价")).toHaveValue("7.50");
  await tap(page, /^分类/);
  await page.getByRole("dialog").getByRole("button", { name: "方便速食" }).click();

  await page.getByRole("switch", { name: "关联大包装" }).click();
  const sheet = page.getByRole("dialog");
  await sheet.getByRole("button", { name: "扫码" }).click();
  await enterCode(page, "6924100123459"); // the same as the goods' own
  await sheet.getByLabel("零售价").fill("33,5");
  await sheet.getByLabel("大包装单品数").fill("12");
  await sheet.getByRole("button", { name: "保存" }).click();
  await tap(page, "保存");
  await expect(page.getByText("大包装条码已存在")).toBeVisible();
  await tap(page, /^大包装/);
  await sheet.getByLabel("商品条码").fill("BX-0012");
  await expect(sheet.getByLabel("商品条码")).toHaveValue("BX-0012");
  await sheet.getByRole("button", { name: "保存" }).click();
  await tap(page, "保存");
  await expect(page.getByText("商品添加成功")).toBeVisible();
  await expect(page.getByText("商品数：4")).toBeVisible();

  await tap(page, /清凉薄荷糖/);
  await expect(page.getByLabel("零售价")).toHaveValue("7.5");
  await page.getByLabel("零售价").fill("");
  await page.getByLabel("零售价").pressSequentially("8x.125");
  await tap(page, "保存");
  await expect(page.getByText("￥8.125")).toBeVisible();
});

test("a head office changes a store's price, and no other one", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/goodsManagerPage");
  const squid = page.getByRole("button", { name: /鱿鱼/ });
  await expect(squid).toContainText("￥48.0");
  await tap(page, "海风小馆总部");
  await tap(page, "海风小馆（滨江店）");
  await expect(page.getByRole("dialog")).toBeHidden();
  const barcode = (await squid.textContent())!.match(/\d{13}/)![0];
  await tap(page, "请输入商品条码");
  await page.getByPlaceholder("请输入商品条码").fill(barcode);
  await page.keyboard.press("Enter");
  await expect(page.getByText("商品数：1", { exact: true })).toBeVisible();
  await tap(page, /鱿鱼/);
  await page.getByLabel("零售价").fill("52");
  await tap(page, "保存");
  await expect(squid.last()).toContainText("￥52.0");
  await tap(page, "海风小馆（滨江店）");
  await tap(page, "海风小馆总部");
  await expect(squid.last()).toContainText("￥48.0");
});

test("goods that could not be loaded can't be saved over", async ({ page }) => {
  await signIn(page, SHOP);
  await page.route("**/retail/goods/get", (route) => route.fulfill({ json: { code: "FAILED", msg: "系统繁忙" } }), {
    times: 1,
  });
  await openPage(page, "/goodsManagerPage");
  await tap(page, /椰岛风椰子汁/);
  await expect(page.getByText("系统繁忙")).toBeVisible();
  await expect(page.getByRole("button", { name: "保存" })).toBeDisabled();
  await tap(page, "重试");
  await expect(page.getByLabel("商品名称")).toHaveValue("椰岛风椰子汁 245ml");
  await expect(page.getByRole("button", { name: "保存" })).toBeEnabled();
});

test("a category keeps its place under a new name, and takes its goods with it when it goes", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/goodsManagerPage");
  await tap(page, "酒水");
  await expect(page.getByText("鹭岛啤酒 500ml")).toBeVisible();
  await tap(page, "管理分类");
  const sheet = page.getByRole("dialog").last();
  await sheet.getByRole("button", { name: "粮油调味" }).click();
  const rows = sheet.getByRole("listitem");
  const act = (row: string, action: string) =>
    rows
      .filter({ hasText: new RegExp(`^${row}`) })
      .last()
      .getByRole("button", { name: action, exact: true })
      .first() // its own, not those of what it contains
      .click();
  await act("米面", "新增");
  await sheet.getByLabel("分类名称").fill("大米");
  await tap(page, "保存");
  await expect(page.getByText("新增成功")).toBeVisible();
  await sheet.getByRole("button", { name: "米面" }).click();
  await act("大米", "编辑");
  await expect(sheet.getByRole("button", { name: /分类归属/ })).toContainText("米面");
  await sheet.getByLabel("分类名称").fill("东北大米");
  await tap(page, "保存");
  await expect(rows.filter({ hasText: /^米面/ })).toContainText("东北大米");

  // Made, though the answer never came: it stands in the tree, and nobody makes it twice.
  await loseAnswer(page, "**/category/create");
  await act("米面", "新增");
  await sheet.getByLabel("分类名称").fill("面粉");
  await tap(page, "保存");
  await tap(page, "知道了");
  await expect(rows.filter({ hasText: /^米面/ })).toContainText("面粉");

  await tap(page, "删除");
  await sheet.getByRole("button", { name: "酒水" }).click();
  await tap(page, "删除分类");
  await tap(page, "确定");
  await expect(page.getByText("删除成功")).toBeVisible();
  await expect(sheet.getByText("分类管理")).toBeVisible();
  await tap(page, "关闭");
  await expect(page.getByRole("dialog")).toBeHidden();
  await expect(page.getByRole("button", { name: "酒水" })).toBeHidden();
  await expect(page.getByText("冰鲜巴浪鱼")).toBeVisible();
});

test("head-office staff of another role see the categories, brands and units, and cannot change them", async ({
  page,
}) => {
  await page.route("**/open/login", async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), role: 3 } });
  });
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/goodsManagerPage");
  await tap(page, "管理分类");
  await expect(button(page, "粮油调味")).toBeVisible();
  await expect(button(page, /新增|编辑|删除/)).toHaveCount(0);
  await tap(page, "关闭");
  for (const [path, row] of [
    ["/brandSelectedPage", "鹭岛"],
    ["/unitSelectedPage", "箱"],
  ] as const) {
    await openPage(page, path);
    await expect(button(page, row)).toBeVisible();
    await expect(button(page, /新增|管理/)).toHaveCount(0);
  }
});

test("a brand is found, named and picked, and the search stays when the list is asked for anew", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/brandManagerPage");
  await tap(page, "新增品牌");
  await page.getByLabel("品牌名称", { exact: true }).fill("鹭岛海鲜");
  await page.route("**/brand/save", async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), msg: null } });
  });
  await tap(page, "保存");
  await expect(page.getByText("保存成功")).toBeVisible();
  await expect(page.getByRole("dialog")).toBeHidden();
  await page.getByPlaceholder("搜索品牌名称").fill("鹭岛");
  const rows = page.getByRole("button", { name: /鹭岛|谷满仓/ });
  await expect(rows).toHaveText(["鹭岛", "鹭岛海鲜"]);
  await page.keyboard.press("Enter");
  await expect(rows).toHaveText(["鹭岛", "鹭岛海鲜"]);
  await tap(page, "鹭岛海鲜");
  await tap(page, "删除");
  await tap(page, "确定");
  await expect(page.getByText("删除成功")).toBeVisible();
  await expect(rows).toHaveText(["鹭岛"]);
});
