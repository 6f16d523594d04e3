import type { Page } from "@playwright/test";
import { expect, HEAD_OFFICE, IN_HASTE, openPage, STORE, scan, signIn, test } from "./journey";

const dish = (page: Page, name: string) =>
  page.getByTestId("dish").filter({ has: page.getByRole("heading", { name, exact: false }) });
const add = (page: Page, name: string) => dish(page, name).getByRole("button", { name: "增加" }).click();
const choose = async (page: Page, name: string) => {
  await page.mouse.wheel(0, 1); // whoever scrolls to the dish has seen it
  await dish(page, name).getByRole("button", { name: "选择" }).dblclick(IN_HASTE);
};
const more = (page: Page, of: string) =>
  page.getByRole("dialog").getByRole("group", { name: of }).getByRole("button", { name: "增加" }).click();

test("an order of every kind of dish costs what it should, with and without a member", async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await signIn(page, STORE);
  await openPage(page, "/orderMealManagerPage", { data: null });
  const sum = page.getByTestId("sum");
  const sheet = page.getByRole("dialog");
  const take = async (price: string) => {
    await sheet.getByRole("button", { name: `${price} 选好了` }).click();
    await expect(sheet).toHaveCount(0);
  };

  const plus = dish(page, "姜母鸭").getByRole("button", { name: "增加" });
  await plus.hover();
  const place = await plus.boundingBox();
  await plus.click();
  await expect(dish(page, "姜母鸭").getByRole("button", { name: "修改数量" })).toHaveText("1");
  expect(await plus.boundingBox()).toEqual(place); // the next tap finds it where it was
  await plus.click();
  await add(page, "双人海味套餐");

  await choose(page, "自选沙茶面");
  await sheet.getByRole("button", { name: "大碗" }).click();
  await sheet.getByRole("button", { name: "中辣" }).click();
  await more(page, "煎蛋");
  await expect(sheet.getByText("大碗/中辣/煎蛋")).toBeVisible();
  await take("￥26.1");

  await choose(page, "工作日简餐");
  await more(page, "数量");
  await more(page, "数量");
  await expect(page.getByText("已达最大可选数量")).toBeVisible();
  await take("￥71.6");

  await choose(page, "花生汤");
  await sheet.getByRole("textbox", { name: "数量" }).fill("3");
  await take("￥19.8");

  // 88 × 2 + 138 + 22.8 + 3.3 + 35.8 × 2 + 6.6 × 3
  await expect(sum).toHaveText("已选 5 种 9 份合计￥431.5");

  await page.getByRole("button", { name: "会员", exact: true }).click();
  const mobile = page.getByPlaceholder("搜索会员手机号");
  await mobile.fill("0000");
  await page.keyboard.press("Enter");
  await expect(mobile).not.toBeFocused(); // the keyboard would hide the members
  await scan(page, "3146");
  await expect(page.getByText("王若溪")).toBeHidden();
  await page.getByText("陈志远").click();
  // 79.2 × 2 + 128 + 20.5 + 3.3 + 32.2 × 2 + 6.6 × 3
  await expect(sum).toHaveText("已选 5 种 9 份合计￥394.4");
  await page.getByRole("button", { name: "移除会员" }).click();
  await expect(sum).toContainText("￥431.5");

  await page.getByRole("button", { name: "已选择菜品" }).click();
  const line = sheet.getByTestId("line").filter({ hasText: "双人海味套餐" });
  await line.getByRole("button", { name: "减少" }).dblclick(IN_HASTE);
  await expect(line).toBeHidden();
  await expect(sheet.getByRole("textbox", { name: "姜母鸭数量" })).toHaveValue("2"); // it has moved up to the finger
  await sheet.getByRole("textbox", { name: "姜母鸭数量" }).fill("12");
  await sheet.getByRole("button", { name: "关闭" }).click();
  await expect(dish(page, "姜母鸭").getByRole("button", { name: "修改数量" })).toHaveText("12");
  await expect(dish(page, "双人海味套餐").getByRole("button", { name: "修改数量" })).toBeHidden();
  await expect(sum).toHaveText("已选 4 种 18 份合计￥1173.5");
});

test("a head office orders for a pickup store, finds dishes by name and is asked before the cart goes", async ({
  page,
}) => {
  await signIn(page, HEAD_OFFICE);
  await page.getByRole("button", { name: "海风小馆总部" }).click();
  await page.getByRole("button", { name: "海风小馆（重庆大学城店）" }).click();
  await page.getByRole("button", { name: "工作台" }).click();
  const entry = page.getByRole("button", { name: "点餐" });
  await entry.click();
  await page.getByRole("button", { name: "活鲜称重" }).click();
  await expect(page.getByText("暂无商品")).toBeVisible();

  await page.getByRole("button", { name: "输入菜品名称" }).click();
  await page.getByPlaceholder("请输入菜品名称").fill("奶");
  await page.keyboard.press("Enter");
  await add(page, "茉莉奶绿");
  await add(page, "茉莉奶绿");
  await expect(dish(page, "茉莉奶绿").getByRole("button")).toHaveCount(2); // the count itself can't be typed here
  await page.getByRole("button", { name: "取消" }).click();
  await page.getByRole("button", { name: "展开酒水饮品" }).click();
  await page.getByRole("button", { name: "奶茶", exact: true }).click();
  const count = dish(page, "茉莉奶绿").getByRole("button", { name: "修改数量" });
  await expect(count).toHaveText("2");
  await count.click();
  await scan(page, "6923450001035"); // the digits go into the count, and out again
  await page.getByRole("button", { name: "确认" }).click();
  await expect(count).toHaveText("2");
  await count.click();
  await page.keyboard.type("0");
  await page.getByRole("button", { name: "确认" }).click();
  await expect(count).toBeHidden();
  await expect(page.getByRole("button", { name: "下一步" })).toBeDisabled();

  await page.goBack();
  const question = page.getByRole("dialog").filter({ hasText: "退出后，已选择的商品将被清空" });
  await question.getByRole("button", { name: "确认" }).click();
  await expect(entry).toBeVisible();
});
