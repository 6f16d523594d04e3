import {
  button,
  expect,
  HEAD_OFFICE,
  heading,
  holdRequest,
  openPage,
  SHOP,
  STORE,
  settled,
  signIn,
  tap,
  test,
  toast,
  top,
} from "./journey";

const mask = "#app > [aria-label=加载中]";

test("a till that was left open during an update is told so, and opens the app anew", async ({ page, baseURL }) => {
  await signIn(page, STORE);
  const startPage = await (await page.request.get("/")).text();
  await page.route("**/assets/member*", (route) => route.fulfill({ status: 404 }));
  await openPage(page, "/member").catch(() => {});
  await expect(toast(page, "页面加载失败")).toBeVisible(); // the start page is the same

  await page.route(`${baseURL}/`, (route) =>
    route.fulfill({ contentType: "text/html", body: startPage.replace(/index-[\w-]+\.js/, "index-new.js") }),
  );
  await openPage(page, "/member").catch(() => {});
  await expect(top(page)).toContainText("未保存的内容会丢失");
  await page.unroute(`${baseURL}/`);
  await button(page, "重新打开").click();
  await expect(page.getByPlaceholder("请输入密码")).toBeVisible();
});

test("who goes back from a page that is still loading neither waits for it nor gets it later", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/member");
  const script = holdRequest(page, "**/assets/supplier*.js");
  await page.evaluate(() => void (window as unknown as { openPage: Function }).openPage("/suppliersManagerPage"));
  const held = await script;
  await expect(page.locator(mask)).toBeVisible();
  await page.goBack();
  await expect(page.locator(mask)).toBeHidden();
  await held.continue();
  await settled(page);
  await expect(page.locator("[data-path='/homeMain']")).toBeVisible();
  await expect(page.locator("[data-path='/suppliersManagerPage']")).toHaveCount(0);
});

test("a list of stores that was lost at the sign-in can be read again where it is needed", async ({ page }) => {
  await page.route("**/merchant/list", (route) => route.abort());
  await signIn(page, HEAD_OFFICE);
  await tap(page, "订单管理");
  await expect(top(page)).toContainText("门店未能加载");
  await page.unroute("**/merchant/list");
  await tap(page, "重试");
  await tap(page, "海风小馆（滨江店）");
  await tap(page, "订单管理");
  await expect(heading(page, "收银订单")).toBeVisible();
});

test("a browser that stores nothing says so once, and the app works until it is closed", async ({ page }) => {
  await page.addInitScript(() => {
    const get = () => {
      throw new DOMException("blocked", "SecurityError");
    };
    for (const storage of ["localStorage", "indexedDB"]) Object.defineProperty(window, storage, { get });
  });
  await signIn(page, SHOP);
  await expect(top(page)).toContainText("不再记得没有收到结果的收款");
  await tap(page, "知道了");
  await openPage(page, "/home");
  await tap(page, "资产");
  await expect(page.locator("[data-path='/propertyPage']")).toBeVisible();
});
