import type { Page } from "@playwright/test";
import {
  button,
  enterCode,
  expect,
  firstCard,
  HEAD_OFFICE,
  heading,
  openPage,
  STORE,
  shows,
  signIn,
  tap,
  test,
  toast,
  top,
} from "./journey";

/** Opens a row's picker and confirms an entry, or the one that is marked. */
async function pick(page: Page, row: RegExp, entry?: string) {
  await tap(page, row);
  if (entry) await tap(page, entry);
  await tap(page, "确定");
}

async function raiseFee(page: Page, purchase: string) {
  await signIn(page, HEAD_OFFICE);
  await tap(page, "工作台");
  await tap(page, "管理费");
  await tap(page, "新建管理费");
  await top(page).getByPlaceholder("最小采购货款2000元").fill(purchase);
  await pick(page, /^选择机构/, "海风小馆（滨江店）");
  await tap(page, /^收款￥/);
  await expect(heading(page, "支付收款")).toBeVisible();
}

const scanPayCode = (page: Page, ending: string) => enterCode(page, `1345678901234567${ending}`, "付款码");

test("a fee is raised and paid by a payer who has to confirm", async ({ page }) => {
  await page.clock.install();
  await raiseFee(page, "2000.03");
  await scanPayCode(page, "03");
  await expect(async () => {
    await page.clock.fastForward(3000);
    await expect(heading(page, "支付成功")).toBeVisible({ timeout: 300 });
  }).toPass({ intervals: [50] });
  await shows(page, "￥3980.03");
  await tap(page, "完成");
  await expect(firstCard(page)).toContainText(/已支付.*滨江店.*微信支付 ￥3980\.03/);
});

test("the back key leads from the scanner to the order, which is never charged twice", async ({ page }) => {
  await raiseFee(page, "2500");
  await page.goBack();
  await shows(page, "待支付");
  await tap(page, "去支付");
  await expect(heading(page, "支付收款")).toBeVisible();
  await page.route("**/manageFeePayQuery", (route) => route.fulfill({ json: { code: "FAILED", msg: "系统繁忙" } }));
  // The money is taken, but the detail is one step behind.
  await page.route(
    "**/shopManageFee/detail",
    (route) => route.fulfill({ json: { code: "SUCCESS", result: { payStatus: 0 } } }),
    { times: 1 },
  );
  await scanPayCode(page, "01");
  await shows(page, "支付结果未知");
  await tap(page, "知道了");
  await tap(page, "去支付");
  await expect(toast(page, "订单状态已更新")).toBeVisible();
  await shows(page, "已支付");
  await tap(page, "返回");
  await expect(firstCard(page)).toContainText(/已支付.*￥4480/);
});

test("a detail that lags behind a payment asks before it charges again", async ({ page }) => {
  await raiseFee(page, "2000");
  await scanPayCode(page, "01");
  await tap(page, "完成");
  await page.route("**/shopManageFee/detail", async (route) => {
    const json = await (await route.fetch()).json();
    await route.fulfill({ json: { ...json, result: { ...json.result, payStatus: 0 } } });
  });
  await expect(firstCard(page)).toContainText("已支付");
  await firstCard(page).click();
  await tap(page, "去支付");
  await shows(page, "刚才已收款成功");
  await tap(page, "取消");
  await expect(heading(page, "订单详情")).toBeVisible();
});

test("a service is bought and its order found; a description can neither run nor lead anywhere", async ({ page }) => {
  await signIn(page, STORE);
  await page.route(
    "**/gateway.in",
    async (route) => {
      const json = await (await route.fetch()).json();
      json.body.goods_intro = `<a href="/away">介绍</a><img src="none:" onerror="throw new Error('ran')"><style>*{display:none}</style>`;
      await route.fulfill({ json });
    },
    { times: 1 },
  );
  await openPage(page, "/electronicInvoicePage", { data: "1003" });
  await shows(page, /^介绍$/);
  await expect(top(page).locator("a[href], [onerror], style")).toHaveCount(0);
  await tap(page, "立即购买");
  await tap(page, "减少");
  await expect(button(page, "提交订单")).toBeDisabled();
  await top(page).getByLabel("数量").fill("3");
  await shows(page, "¥ 59.7");
  const link = page.waitForResponse("**/jspay");
  await tap(page, "提交订单");
  await expect(top(page).getByAltText("支付二维码")).toBeVisible();
  expect(await (await page.request.get((await (await link).json()).url)).text()).toContain("￥59.70");
  await openPage(page, "/serviceMarketOrderListPage");
  await expect(firstCard(page)).toContainText(/会员短信包.*订单金额：59\.7$/);
});

test("an institution is made, changed, and found among the stores", async ({ page }) => {
  await signIn(page, HEAD_OFFICE);
  await tap(page, "工作台");
  await tap(page, "机构管理");
  await tap(page, "新建机构");
  for (const row of [/^机构区域/, /^收货地址/, /^介绍人/]) await pick(page, row);
  await top(page).getByPlaceholder("请输入具体地址").fill("建国门外大街1号");
  const typed = {
    机构名称: "建国门店",
    联系人: "赵一",
    手机号: "139 0000 1111",
    登录账号: "jianguomen",
    确认密码: "b1 2345",
    登录密码: "Ab1 C2345",
  };
  for (const [label, text] of Object.entries(typed)) await top(page).getByLabel(label).fill(text);
  await expect(toast(page, "只能输入数字和小写字母")).toBeVisible();
  await tap(page, "保存");
  await expect(firstCard(page)).toContainText(/建国门店.*合伙人店.*13900001111/);

  await firstCard(page).getByRole("button", { name: "编辑" }).click();
  await shows(page, "jianguomen");
  await top(page).getByLabel("机构名称").fill("建国门二店");
  await tap(page, "修改");
  await expect(firstCard(page)).toContainText("建国门二店");

  await tap(page, "返回");
  await tap(page, "海风小馆总部");
  await tap(page, "建国门二店");
  await openPage(page, "/franchiseCreatePage");
  await pick(page, /^选择机构/, "建国门二店");
  await pick(page, /^选择介绍人/, "建国门二店");
});
