import type { Route } from "@playwright/test";
import {
  button,
  enter,
  expect,
  HEAD_OFFICE,
  heading,
  holdRequest,
  openPage,
  SHOP,
  STORE,
  shows,
  signIn,
  tap,
  test,
  toast,
} from "./journey";

const tiles = ["订单管理", "菜品管理", "会员管理", "到账查询", "经营报表", "商品销量", "菜品沽清"];

test("a store sees its figures of each period, and a reload starts at the sign-in", async ({ page }) => {
  await page.goto("/");
  await enter(page, STORE);
  await expect(page.getByText("登录成功")).toBeVisible();
  await expect(page.getByRole("listitem")).toHaveText(tiles);

  const received = page.getByTestId("received");
  await expect(received).toHaveText(/\d/);
  const seen = [await received.textContent()];
  for (const period of ["昨日", "近七日"]) {
    await page.getByRole("button", { name: period }).click();
    await expect(received).not.toHaveText(seen[seen.length - 1]!);
    await expect(received).toHaveText(/\d/);
    seen.push(await received.textContent());
  }
  expect(new Set(seen).size).toBe(3);

  await page.reload();
  await expect(page.getByPlaceholder("请输入手机号或账号")).toHaveValue(STORE);
});

test("a head office finds a store by name or pinyin, and figures and tiles follow it", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  const received = page.getByTestId("received");
  const ofAll = await received.textContent();

  await page.getByRole("button", { name: "订单管理" }).click();
  await expect(page.getByText("请先选择门店")).toBeVisible();
  const sheet = page.getByRole("dialog");
  await expect(sheet.getByRole("listitem")).toHaveCount(4);
  const search = sheet.getByPlaceholder("输入门店名称");
  for (const wanted of ["滨江", "BinJiang"]) {
    await search.fill(wanted);
    await expect(sheet.getByRole("listitem")).toHaveText(["海风小馆（滨江店）"]);
  }
  await sheet.getByRole("listitem").getByRole("button").click();
  await expect(sheet).toBeHidden();
  await expect(page.getByRole("button", { name: "海风小馆（滨江店）" })).toBeVisible();
  await expect(received).not.toHaveText(ofAll!);
  await expect(received).toHaveText(/\d/);

  await page.getByRole("button", { name: "订单管理" }).click();
  await expect(page.getByRole("heading", { name: "收银订单" })).toBeVisible();
  await page.goBack();
  await expect(received).toBeVisible();
});

test("a shop has its own tiles", async ({ page }) => {
  await signIn(page, SHOP);
  await expect(page.getByRole("listitem")).toHaveText([
    "订单管理",
    "会员管理",
    "到账查询",
    "经营报表",
    "商品销量",
    "售罄管理",
  ]);
});

test("an overtaken answer never replaces the figures of the period on screen", async ({ page }) => {
  await signIn(page, STORE);
  const received = page.getByTestId("received");
  const today = await received.textContent();
  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  const hold = async (route: Route) => {
    await held;
    await route.continue();
  };
  await page.route("**/data/business/total", hold, { times: 1 });
  const late = page.waitForResponse("**/data/business/total");
  await page.getByRole("button", { name: "昨日" }).click();
  // The mask keeps fingers away while figures are asked for; the pull-down does not wait for it.
  await page.getByRole("button", { name: "今日" }).dispatchEvent("click");
  await expect(page.getByRole("button", { name: "今日" })).toHaveAttribute("aria-pressed", "true");
  release();
  await late;
  await expect(page.getByRole("status", { name: "加载中" })).toBeHidden();
  await expect(received).toHaveText(today!);
});

test("stores whose places are whole numbers are listed like any others", async ({ page }) => {
  await page.route("**/merchant/list", (route) =>
    route.fulfill({
      json: { code: "SUCCESS", msg: "", merchantList: [{ merchantCode: "S9", merchantName: "整数店", latitude: 24 }] },
    }),
  );
  await page.goto("/");
  await enter(page, HEAD_OFFICE);
  await page.getByRole("button", { name: "海风小馆总部" }).click();
  await expect(page.getByRole("dialog").getByRole("listitem")).toHaveText(["海风小馆总部", "整数店"]);
});

test("a large figure and a long store name fit a narrow screen", async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await page.route("**/backend/**/*login*", async (route) => {
    const response = await route.fetch();
    await route.fulfill({
      response,
      body: (await response.text()).replaceAll("中山路店", "中山路步行街轮渡码头旗舰店"),
    });
  });
  await page.route("**/data/business/total", (route) =>
    route.fulfill({ json: { code: 200, data: { order: { receipt_amt: 12345678.9, receipt_cnt: 123456 } } } }),
  );
  await signIn(page, STORE);
  await expect(page.getByRole("button", { name: /旗舰店/ })).toBeVisible();
  await expect(page.getByRole("button", { name: "扫码核销" })).toBeInViewport({ ratio: 1 });
  const figure = page.getByText("12345678.90/123456");
  expect(await figure.evaluate((line) => line.scrollWidth - line.clientWidth)).toBe(0);
});

test("a tab or a page whose script does not come can be opened once it does", async ({ page }) => {
  await page.clock.install();
  await page.route("**/assets/shared-*.js", (route) => route.abort());
  await signIn(page, STORE);
  await tap(page, "工作台");
  await shows(page, "工作台未能加载");
  await page.unroute("**/assets/shared-*.js");
  await tap(page, "工作台");
  await expect(button(page, "交接班")).toBeVisible();
  await tap(page, "首页");

  const held = holdRequest(page, "**/assets/member-*.js");
  await button(page, "会员管理").click();
  await held;
  await page.clock.fastForward(31_000);
  await expect(toast(page, "页面加载失败")).toBeVisible();
  await tap(page, "会员管理");
  await expect(heading(page, "会员管理")).toBeVisible();
});

test("the button that the Tab key has reached is marked", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/setting");
  await page.keyboard.press("Tab");
  await expect(button(page, "返回")).toBeFocused();
  await expect(button(page, "返回")).toHaveCSS("outline-style", "solid");
});
