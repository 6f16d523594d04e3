import { expect, test } from "./journey";

const CASES: { open: string; rows: (string | RegExp)[]; marked?: number; tap?: number; answers: string }[] = [
  {
    open: "全部门店",
    rows: ["全部门店", "海风小馆（中山路店）", "海风小馆（滨江店）", "海风小馆（重庆大学城店）"],
    marked: 0,
    answers: '"merchantCode":"H001","merchantName":"全部门店"',
  },
  {
    open: "门店",
    rows: ["海风小馆（中山路店）", "海风小馆（滨江店）", "海风小馆（重庆大学城店）"],
    marked: 1,
    tap: 2,
    answers: '"merchantCode":"S003"',
  },
  { open: "门店组", rows: [/中山路/, /滨江/, /大学城/], tap: 2, answers: '"merchantCode":"S003"' },
  { open: "员工", rows: [/林小海/, /郑晓雯/, /陈伟/, /陈伟/], marked: 0, tap: 3, answers: '"operatorId":10' },
  {
    open: "支付方式",
    rows: ["默认全部", "现金", "POS", "支付宝", "微信", "会员", "云闪付", "翼支付"],
    marked: 0,
    tap: 2,
    answers: '"BANK"',
  },
  { open: "称重单位", rows: ["斤", "两", "千克"], marked: 1, answers: '"unitId":109' },
];

test("every picker marks the current choice and hands over the one that is confirmed", async ({ page }) => {
  await page.goto("/#showcase/OrderFilterUtil");
  const sheet = page.getByRole("dialog");
  const rows = sheet.getByRole("listitem").getByRole("button");
  for (const { open, rows: titles, marked, tap, answers } of CASES) {
    await page.getByRole("button", { name: open, exact: true }).click();
    await expect(rows).toHaveText(titles);
    if (marked === undefined) {
      await sheet.getByRole("button", { name: "确定" }).click();
      await expect(page.getByText("请先选择列表项")).toBeVisible();
    } else {
      await expect(rows.nth(marked)).toHaveAttribute("aria-pressed", "true");
    }
    if (tap !== undefined) await rows.nth(tap).click();
    await sheet.getByRole("button", { name: "确定" }).click();
    await expect(page.locator("output")).toContainText(answers);
    await expect(sheet).toHaveCount(0); // until it has slid away
  }

  await page.getByRole("button", { name: "日期", exact: true }).click();
  const lastYear = new Date().getFullYear() - 1;
  await sheet.getByText(`${lastYear}年`).click();
  await sheet.getByRole("button", { name: "确定" }).click();
  await expect(page.locator("output")).toContainText(`${lastYear}-`);
  await expect(sheet).toHaveCount(0);

  await page.getByRole("button", { name: "员工", exact: true }).click();
  await sheet.getByRole("button", { name: "关闭" }).click();
  await expect(page.locator("output")).toHaveText("undefined");
});

test("without stores, or when the backend refuses, the user is told and no sheet opens", async ({ page }) => {
  await page.goto("/#showcase/OrderFilterUtil");
  for (const [reply, said] of [
    [{ code: "SUCCESS", msg: "成功", merchantList: [] }, "没有可选的门店"],
    [{ code: "FAILED", msg: "账号已停用" }, "账号已停用"],
  ] as const) {
    await page.route("**/merchant/list", (route) => route.fulfill({ json: reply }), { times: 1 });
    await page.getByRole("button", { name: "全部门店" }).click();
    await expect(page.getByText(said)).toBeVisible();
    await expect(page.getByRole("dialog")).toBeHidden();
  }
});
