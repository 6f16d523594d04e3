import type { Page } from "@playwright/test";
import { expect, HEAD_OFFICE, heading, openPage, SHOP, signIn, tap, test, toast, top } from "./journey";

const card = (page: Page, text: string) => top(page).getByRole("article").filter({ hasText: text });
const press = (page: Page, text: string, name: string) => card(page, text).getByRole("button", { name }).click();
const fill = (page: Page, label: string, text: string) => top(page).getByLabel(label).fill(text);
async function choose(page: Page, row: RegExp, item: string) {
  await tap(page, row);
  await tap(page, item);
}
async function openTile(page: Page, account: string, tile: string) {
  await signIn(page, account);
  await tap(page, "工作台");
  await tap(page, tile);
}

test("a door device and a camera are added, changed and deleted", async ({ page }) => {
  await openTile(page, SHOP, "门控管理");
  await tap(page, "添加设备");
  await choose(page, /^设备类型/, "智能门锁");
  await choose(page, /^SN/, "SNS1010002");
  await fill(page, "设备EUI", "00112233445566AA");
  await fill(page, "设备名称", "后门");
  await tap(page, "添加");
  await press(page, "后门", "编辑");
  await expect(top(page)).toContainText("SNS1010002");
  await fill(page, "设备名称", "侧门");
  await tap(page, "提交");
  await press(page, "侧门", "删除");
  await tap(page, "确定");
  await expect(card(page, "门店主控")).toBeVisible();
  await expect(card(page, "侧门")).toHaveCount(0);

  await tap(page, "返回");
  await tap(page, "设备管理");
  await tap(page, "添加设备");
  await choose(page, /请选择省/, "福建省");
  await choose(page, /请选择市/, "厦门市");
  await choose(page, /请选择区/, "思明区");
  await choose(page, /请选择门店/, "屿上便利（沙坡尾店）");
  await choose(page, /^选择设备/, "NVR");
  await choose(page, /^设备类型/, "8路硬盘录像机");
  await choose(page, /^楼层/, "二楼");
  await fill(page, "设备名称", "二楼录像机");
  await fill(page, "MAC地址", "ABCDEF012789");
  await fill(page, "UUID", "NVR2");
  await tap(page, "添加");
  await press(page, "二楼录像机", "编辑");
  await expect(top(page).getByRole("button", { name: /^楼层.*二楼/ })).toBeVisible();
  await fill(page, "MAC地址", "ABCDEF000001");
  await tap(page, "提交");
  await press(page, "ABCDEF000001", "删除");
  await tap(page, "确定");
  await expect(card(page, "后仓录像机")).toBeVisible();
  await expect(card(page, "二楼录像机")).toHaveCount(0);
});

test("a micro-shop's bill whose marking is refused is finished later, and stocked in once", async ({ page }) => {
  await openTile(page, SHOP, "铺易达");
  await expect(top(page)).toContainText("**7f3a");
  await tap(page, "同步入库");
  await press(page, "PYD20010003", "入库");
  await tap(page, /^供应商/);
  await tap(page, /^厦门鹭江饮品有限公司/);
  await tap(page, "入库");
  await tap(page, "确认");
  await expect(toast(page, "铺易达繁忙")).toBeVisible();

  await tap(page, "返回");
  await press(page, "PYD20010003", "入库");
  await expect(top(page)).toContainText("不会重复入库");
  const stockRequests: string[] = [];
  page.on("request", (request) => request.url().includes("/stock/") && stockRequests.push(request.url()));
  await tap(page, "入库");
  await tap(page, "确认");
  await expect(card(page, "PYD20010003")).toContainText("已同步入库");
  expect(stockRequests).toEqual([]);
  await card(page, "PYD20010003").click();
  await expect(heading(page, "采购订单详情")).toBeVisible();
});

test("a head office unbinds from Pospal the store whose row it taps, and binds another", async ({ page }) => {
  await openTile(page, HEAD_OFFICE, "银豹授权");
  await press(page, "滨江店", "解绑");
  await tap(page, "确定");
  await expect(top(page).getByRole("article")).toHaveText([/中山路店/]);

  await openPage(page, "/ybBindingFormPage", { data: { merchantCode: "S003", merchantName: "大学城店" } });
  await fill(page, "银豹APPID", "id");
  await fill(page, "银豹APPKey", "key");
  await tap(page, "绑定");
  await expect(toast(page, "银豹地址不能为空")).toBeVisible();
  await fill(page, "银豹地址", "area1");
  await tap(page, "绑定");
  await expect(toast(page, "绑定成功")).toBeVisible();
});
