import type { Page } from "@playwright/test";
import { enter, expect, loseRequest, openPage, SHOP, STORE, shows, signIn, tap, test, top } from "./journey";

/** Signs in, with ears on what the app plays and says, and opens the panel beside it with its printer connected. */
async function open(app: Page, userName: string) {
  await app.addInitScript(() => {
    const heard: string[] = [];
    Object.assign(window, { heard });
    HTMLMediaElement.prototype.play = async function () {
      heard.push(/\/(\w+?)-[^/]*\.wav$/.exec(this.src)?.[1] ?? this.src);
    };
    speechSynthesis.speak = ({ text }) => void heard.push(text);
  });
  await signIn(app, userName);
  const panel = await app.context().newPage();
  await panel.goto("/backend/panel");
  await panel.getByRole("button", { name: "清空" }).click();
  await panel.getByRole("button", { name: "连接到应用" }).click();
  await expect(panel.getByText("已连接到应用")).toBeVisible();
  return panel;
}
const heard = (app: Page) => app.evaluate(() => (window as unknown as { heard: string[] }).heard.splice(0));

test("each push rings, speaks and prints as it should, until the merchant signs out", async ({ page }) => {
  const panel = await open(page, STORE);
  const papers = panel.getByRole("figure");
  const pushes: [button: string, notice: RegExp, heard: RegExp, papers: (string | RegExp)[][]][] = [
    ["堂食新单", /新的堂食订单.*堂食铃声/, /^dining_list_order$/, []],
    ["外卖新单", /新的外卖订单.*外卖铃声/, /^delivery_order$/, []],
    ["商城新单", /新的商城订单.*商城铃声/, /^takeaway$/, []],
    ["餐饮退款", /新的商城订单/, /^您有一笔退款订单，请及时处理$/, []],
    ["餐饮收款", /收款\d+\.\d+元.*静音/, /^.+收款\d+\.\d+元$/, []],
    [
      "商城外卖单",
      /新的外卖订单.*商城铃声/,
      /^takeaway$/,
      [
        ["(顾客联)", /^外卖配送单/],
        ["(商家联)", /^外卖配送单/],
      ],
    ],
    ["商城退款", /退款订单.*静音/, /^您有一笔退款订单，请及时处理$/, []],
    ["零售收款", /收款\d+\.\d+元.*静音/, /^.+收款\d+\.\d+元$/, [["收款单据", ""]]],
  ];
  for (const [button, notice, sound, printed] of pushes) {
    await panel.getByRole("button", { name: button }).click();
    await expect.poll(async () => (await heard(page)).join()).toMatch(sound);
    await expect(panel.locator("#notice")).toHaveText(notice);
    await expect(papers).toHaveCount(printed.length);
    for (const [i, [first, second]] of printed.entries()) {
      await expect(papers.nth(i).getByRole("paragraph").nth(0)).toHaveText(first!);
      await expect(papers.nth(i).getByRole("paragraph").nth(1)).toHaveText(second!);
    }
    await panel.getByRole("button", { name: "清空" }).click();
  }

  await page.getByRole("button", { name: "我的" }).click();
  await page.getByRole("button", { name: "退出账号" }).click();
  await page.getByRole("button", { name: "确定" }).click();
  await expect(panel.getByText("请先在应用里登录")).toBeVisible();
  await panel.close();
});

test("fifty payments at once are spoken and printed in order, though the printer goes off in the midst of them", async ({
  page,
}) => {
  const panel = await open(page, SHOP);
  await panel.getByText("50 条").click();
  await panel.getByRole("button", { name: "零售收款" }).click();
  const papers = panel.getByRole("figure");
  const power = panel.getByLabel("打印机电源");
  await expect(papers).not.toHaveCount(0);
  await power.click();
  await expect(page.getByText("小票还没有打印")).toBeVisible();
  await power.click();
  await panel.getByRole("button", { name: "连接到应用" }).click();
  await page.getByRole("button", { name: "我的" }).click();
  await expect(page.getByText("退出账号")).toBeVisible();
  const whole = papers.filter({ hasNotText: "打印中断" });
  await expect(whole).toHaveCount(50, { timeout: 30_000 });
  const numbers = await whole.getByText("订单号：").allTextContents();
  expect(numbers).toEqual([...new Set(numbers)].sort().reverse());
  expect(await heard(page)).toHaveLength(50);
  await panel.close();
});

test("a new order whose details are lost is fetched later, and a printer without paper loses no ticket, nor does a hand-over", async ({
  page,
}) => {
  await page.clock.install();
  const panel = await open(page, SHOP);
  const papers = panel.getByRole("figure");
  const push = (name: string) => panel.getByRole("button", { name }).click();
  await loseRequest(page, "**/api/order/details");
  await push("商城外卖单");
  await expect(page.getByText("网络连接失败")).toBeVisible();
  await push("零售收款");
  await expect(papers).toHaveCount(1, { timeout: 10_000 });
  await page.clock.fastForward(10_000);
  await expect(papers).toHaveText([/顾客联/, /商家联/, /收款单据/]);

  await push("小票机缺纸或换纸");
  await push("商城外卖单");
  await expect(page.getByText("小票还没有打印")).toBeVisible();
  await page.getByRole("button", { name: "我的" }).click();
  await page.getByRole("button", { name: "退出账号" }).click();
  await page.getByRole("button", { name: "确定" }).click();
  await push("小票机缺纸或换纸");
  await enter(page, SHOP);
  await expect(papers).toHaveText([/顾客联/, /商家联/, /顾客联/, /商家联/, /收款单据/]);
  await panel.close();
});

test("orders that waited too long are named, and so is what waits when the printer is let go; then nothing waits", async ({
  page,
}) => {
  await page.clock.install();
  const panel = await open(page, SHOP);
  const push = () => panel.getByRole("button", { name: "商城外卖单" }).click();
  const power = panel.getByLabel("打印机电源");
  const waits = page.getByText("小票还没有打印");
  await openPage(page, "/printerSetting");
  await tap(page, "+蓝牙打印机");
  await top(page).getByText("蓝牙名称").click();
  await shows(page, "前台小票机");
  await top(page).getByText("前台小票机").click();
  for (const name of ["确定", "连接"]) await tap(page, name);
  await shows(page, "已连接");

  await power.click();
  await push();
  await expect(waits).toBeVisible();
  await page.clock.fastForward(3 * 60_000);
  await page.clock.runFor(15_000);
  await shows(page, /^以下订单的小票没有打印.*：\d+$/);
  await tap(page, "知道了");
  await power.click();
  await panel.getByRole("button", { name: "连接到应用" }).click();

  await panel.getByRole("button", { name: "小票机缺纸或换纸" }).click();
  await push();
  await expect(waits).toBeVisible();
  await top(page).getByText("已连接").click();
  await tap(page, "断开");
  await tap(page, "知道了");
  await panel.getByRole("button", { name: "小票机缺纸或换纸" }).click();
  await push();
  await expect(panel.getByText("没有出纸")).toBeVisible();
  await page.clock.runFor(5000);
  await expect(waits).toBeHidden();
  await expect(panel.getByRole("figure")).toHaveCount(0);
  await panel.close();
});

test("cloud printers are listed with their settings, and saving says that it can't", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/deviceManagementPage");
  await expect(page.getByRole("button", { name: "飞蛾" })).toHaveText([/飞蛾 收银$/, /飞蛾 后厨$/, /飞蛾 标签$/]);
  await page.getByRole("button", { name: "添加打印机" }).click();

  const limit = page.getByText("打印订单限制");
  const takeaway = page.getByRole("checkbox", { name: "外卖订单" });
  await limit.click();
  await expect(takeaway).toBeDisabled();
  await page.getByRole("switch").click();
  await takeaway.click();
  await page.goBack();
  await expect(takeaway).toBeHidden();
  await limit.click();
  await expect(takeaway).toBeChecked();
  await page.getByRole("switch").click();
  await expect(page.getByRole("checkbox", { checked: true })).toHaveCount(0);
  await page.goBack();
  await expect(takeaway).toBeHidden();
  await page.getByRole("button", { name: "保存" }).click();
  await expect(page.getByText("暂不支持在这里保存打印机")).toBeVisible();
});
