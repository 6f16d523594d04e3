import { expect, openPage, SHOP, STORE, signIn, tap, test, top } from "./journey";

test("a long document draws the lines near the screen, and the one that is being typed in", async ({ page }) => {
  await page.goto("/#showcase/VirtualRows");
  const sheet = page.getByTestId("document");
  const line = (n: number) => sheet.getByLabel(`第${n}行`, { exact: true });
  const scrollTo = (y: number) => sheet.evaluate((element, to) => element.scrollTo(0, to), y);
  await scrollTo(900);
  await line(2).fill("7");

  await expect(async () => {
    await scrollTo(1e6);
    await expect(line(500)).toBeInViewport({ timeout: 500 });
  }).toPass();
  expect(await sheet.getByRole("textbox").count()).toBeLessThan(30);
  await expect(line(2)).toBeFocused();

  await line(500).fill("3");
  await expect(line(2)).toHaveCount(0);
  await expect(sheet.getByText("共508件")).toBeVisible();
  await scrollTo(900);
  await expect(line(2)).toHaveValue("7");
});

test("a long menu stays where it was, and asks again only for the pages on screen", async ({ page }) => {
  const asked: number[] = [];
  await page.route("**/goods/list", (route) => {
    const at: number = route.request().postDataJSON().page;
    asked.push(at);
    const goods_list = Array.from({ length: 10 }, (_, i) => at * 10 + i - 9).map((n) => ({
      goods_id: n,
      goods_name: `第${n}道`,
      goods_spec_type: 0,
      goods_price: { goods_price: 5 },
    }));
    return route.fulfill({ json: { code: 200, data: { list: [{ goods_list }], total_page: 8 } } });
  });
  await signIn(page, STORE);
  await openPage(page, "/orderMealManagerPage", { data: null });
  const dishes = page.getByTestId("dish");
  const last = dishes.filter({ hasText: "第80道" });
  await expect(async () => {
    await top(page)
      .getByRole("button", { name: /上拉加载|没有更多/ })
      .scrollIntoViewIfNeeded({ timeout: 500 });
    await expect(last).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [0] });
  await last.getByLabel("增加").click();

  await tap(page, "下一步");
  await expect(last).toBeHidden();
  asked.length = 0;
  await page.goBack();
  await expect(last).toBeInViewport();
  await expect.poll(() => asked).toContain(8);
  expect(asked.filter((at) => at < 7)).toEqual([]);
});

test("rows with one id are all shown, and none stays behind when the list changes", async ({ page }) => {
  let ids = [1, 1, 2];
  await page.route("**/stockInRecord", (route) => {
    const items = ids.map((recordId) => ({ recordId, recordNo: `RK${recordId}` }));
    return route.fulfill({ json: { code: "SUCCESS", result: { items } } });
  });
  await signIn(page, SHOP);
  await openPage(page, "/stockInRecordListPage");
  const numbers = top(page).getByText(/^RK\d$/);
  await expect(numbers).toHaveText(["RK1", "RK1", "RK2"]);
  ids = [3, 1, 4, 1, 5];
  await tap(page, "新建自采入库");
  await tap(page, "返回");
  await expect(numbers).toHaveText(["RK3", "RK1", "RK4", "RK1", "RK5"]);
});
