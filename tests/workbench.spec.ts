/*
 * Checks what the workbench offers to a store, a head office and a shop, and where its entries
 * lead. Some open a web page in a frame, others answer in the app itself.
 */
import { expect, HEAD_OFFICE, SHOP, STORE, signIn, tap, test } from "./journey";

test("a store binds its sales channels, sees its funds and hears that it has no recorder", async ({ page }) => {
  await signIn(page, STORE);
  await page.getByRole("button", { name: "工作台" }).click();
  const shown = page.frameLocator("iframe");
  const leave = async () => {
    await page.getByRole("button", { name: "返回" }).click();
    // The next page is looked for in a frame as well, so the old one has to be gone or its heading
    // could be read instead.
    await expect(page.locator("iframe")).toHaveCount(0);
  };

  await tap(page, "美团外卖");
  await expect(shown.getByRole("heading")).toHaveText("渠道授权");
  await leave();
  await tap(page, "资产");
  await expect(shown.getByRole("heading")).toHaveText("资产");
  await leave();
  await tap(page, "视频监控");
  await expect(page.getByText("此帐号下无NVR设备")).toBeVisible();

  await tap(page, "抖音团购");
  // The order matters: an empty and an unknown number leave the field open for another try, and
  // the one that binds comes last.
  for (const [poi, said] of [
    ["", "请输入抖音POI"],
    ["12", "POI不存在"],
    ["1234567", "绑定成功"],
  ] as const) {
    await page.getByPlaceholder("点击输入").fill(poi);
    await tap(page, "绑定");
    await expect(page.getByText(said)).toBeVisible();
  }
});

test("a head office binds store by store, and a shop sees only what it has use for", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await page.getByRole("button", { name: "工作台" }).click();
  await page.getByRole("button", { name: "饿了么" }).click();
  // Counted from 0, so this is the third store on offer.
  await page.getByRole("button", { name: "绑定饿了么门店" }).nth(2).click();
  await expect(page.frameLocator("iframe").getByRole("heading")).toHaveText("渠道授权");

  await signIn(page, SHOP);
  await page.getByRole("button", { name: "工作台" }).click();
  const first = page.locator("section").filter({ hasText: "门店业务" });
  // The whole list is compared in its order, so one entry too many fails as surely as a missing
  // one.
  await expect(first.getByRole("listitem")).toHaveText([
    "售罄管理",
    "到账查询",
    "会员管理",
    "桌台管理",
    "外卖订单",
    "交接班",
    "视频监控",
  ]);
});
