// The bench's long lists: the demo's own rows, repeated until there are a thousand, and scrolled through.

/** @typedef {import("playwright-core").Page} Page */
/** @typedef {import("playwright-core").Locator} Locator */

const ROWS = 1000;

/** Milliseconds from a tap to the next picture on screen. @param {Locator} target */
export const tapToPaint = (target) =>
  target.evaluate(async (button) => {
    const start = performance.now();
    /** @type {HTMLElement} */ (button).click();
    await new Promise((done) => requestAnimationFrame(() => setTimeout(done)));
    return performance.now() - start;
  });

/**
 * Answers every page of a list from the demo's first one.
 * @param {Page} page @param {string} path @param {(data: any, numbers: number[], limit: number) => object} fill
 */
async function lengthen(page, path, fill) {
  /** @type {any} */
  let first;
  await page.route(path, async (route) => {
    first ??= await (await route.fetch()).json();
    const { page: at, limit } = route.request().postDataJSON();
    const numbers = Array.from({ length: limit }, (_, i) => (at - 1) * limit + i + 1).filter((n) => n <= ROWS);
    await route.fulfill({ json: { ...first, data: fill(first.data, numbers, limit) } });
  });
}

/** @param {Page} page @param {string} address of a build with the door to every page @param {string} path */
async function open(page, address, path) {
  await page.goto(address);
  await page.getByPlaceholder("请输入手机号或账号").fill("13800000001");
  await page.getByPlaceholder("请输入密码").fill("123456");
  await page.getByRole("button", { name: "登录", exact: true }).click();
  await page.getByText("经营概览").waitFor();
  await page.evaluate((at) => /** @type {any} */ (window).openPage(at, { data: null }), path);
}

/** Scrolls the list that a row stands in to its very end, so many pixels a frame. @param {Locator} row @param {number} step */
const scrollThrough = (row, step) =>
  row.evaluate(async (element, by) => {
    let list = element;
    while (getComputedStyle(list).overflowY !== "auto") list = list.parentElement ?? document.body;
    const footer = [...list.querySelectorAll("button")].pop();
    const start = performance.now();
    let frames = 0;
    while (
      list.scrollTop + list.clientHeight < list.scrollHeight - 1 ||
      !footer?.textContent?.includes("没有更多数据了")
    ) {
      list.scrollTop += by;
      await new Promise(requestAnimationFrame);
      frames++;
    }
    return (frames * 1000) / (performance.now() - start);
  }, step);

/** Opens a menu of 1,000 dishes and scrolls to the last. @param {Page} page @param {string} address */
export async function openLongMenu(page, address) {
  await lengthen(page, "**/goods/list", (data, numbers, limit) => {
    const [category] = data.list;
    const dishes = category.goods_list.filter(
      (/** @type {any} */ dish) => dish.goods_spec_type === 0 && !dish.goods_attr?.length,
    );
    const goods_list = numbers.map((n) => ({ ...dishes[n % dishes.length], goods_id: n }));
    return { ...data, list: [{ ...category, goods_list }], total_page: Math.ceil(ROWS / limit) };
  });
  await open(page, address, "/orderMealManagerPage");
  await scrollThrough(page.getByTestId("dish").first(), 1000);
}

/** Milliseconds for + on the last dish, and for opening the cart. @param {Page} page with the long menu */
export async function addAndShowCart(page) {
  await page.waitForTimeout(500);
  const plus = await tapToPaint(page.getByTestId("dish").last().getByLabel("增加"));
  const cart = await tapToPaint(page.locator('button[aria-label="已选择菜品"]'));
  await page.waitForTimeout(500);
  await page.getByLabel("关闭").click();
  return { plus, cart };
}

/** Frames a second in a fast fling through 1,000 orders, which load on the way. @param {Page} page @param {string} address */
export async function scrollThroughOrders(page, address) {
  await lengthen(page, "**/order/list", (data, numbers) => ({
    ...data,
    list: numbers.map((n) => ({ ...data.list[n % data.list.length], order_no: `B${n}` })),
  }));
  await open(page, address, "cateringOrderListPage");
  return scrollThrough(page.getByRole("article").first(), 100);
}

/** Buys a stock-in of 500 lines again, and scrolls to the last of 1,000 goods in its picker. @param {Page} page @param {string} address */
export async function openLongDocument(page, address) {
  /** @param {object} model @param {number} length @param {number} first */
  const numbered = (model, length, first) =>
    Array.from({ length }, (_, i) => ({ ...model, goodsId: first + i, goodsBarcode: `690${first + i}` }));
  await page.route("**/stock/stockInRecordDetail", async (route) => {
    const { result, ...reply } = await (await route.fetch()).json();
    const stockInRecordDetailList = numbered(result.stockInRecordDetailList[0], ROWS / 2, 1);
    await route.fulfill({ json: { ...reply, result: { ...result, stockInRecordDetailList } } });
  });
  await page.route("**/retail/goods/list", async (route) => {
    const { result, ...reply } = await (await route.fetch()).json();
    await route.fulfill({ json: { ...reply, result: { items: numbered(result.items[0], ROWS, 1), pageCount: 1 } } });
  });
  await open(page, address, "/stockInRecordListPage");
  await page.getByRole("article").first().click();
  for (const name of ["再次采购", "开始入库", "选择商品"])
    await page.getByRole("button", { name, exact: true }).click();
  await scrollThrough(page.getByLabel("增加").first(), 1000);
}

/** Milliseconds for + on the last goods. @param {Page} page with the long document */
export async function addStockGoods(page) {
  await page.waitForTimeout(500);
  return tapToPaint(page.getByLabel("增加").last());
}
