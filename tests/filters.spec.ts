import type { Page } from "@playwright/test";
import { expect, test } from "./journey";

/** The showcase with one component, and what that has answered so far. */
async function show(page: Page, name: string) {
  await page.emulateMedia({ reducedMotion: "reduce" });
  await page.goto(`/#showcase/${name}`);
  const exhibit = page.getByTestId(name);
  await expect(exhibit).toBeVisible();
  return { exhibit, answers: exhibit.locator("output") };
}

test("a tree starts with its first node selected, and opening a branch selects nothing", async ({ page }) => {
  const { exhibit, answers } = await show(page, "TreeSetView");
  await expect(answers).toHaveText("招牌推荐");
  await exhibit.getByRole("button", { name: "展开招牌推荐" }).click();
  await expect(answers).toHaveText("招牌推荐");
  await exhibit.getByRole("button", { name: "本地小炒" }).click();
  await expect(answers).toHaveText("招牌推荐 本地小炒");
  await expect(exhibit.locator("[aria-pressed=true]")).toHaveText("本地小炒");
});

test("a row of pills marks and reports the one tapped", async ({ page }) => {
  const { exhibit, answers } = await show(page, "DarazoMenuSelectWidget");
  await expect(exhibit.locator("[aria-pressed=true]")).toHaveText("会员支付");
  await exhibit.getByText("支付宝").click();
  await expect(exhibit.locator("[aria-pressed=true]")).toHaveText("支付宝");
  await expect(answers).toHaveText("2");
});

test("a filter bar opens one panel at a time, and a tap beside it closes it", async ({ page }) => {
  const { exhibit, answers } = await show(page, "QVRDropDownHeader, QVRDropDownMenu");
  const open = exhibit.locator("[aria-expanded=true]");
  await exhibit.getByText("来源").click();
  await expect(exhibit.getByText("小程序")).toBeVisible();
  await exhibit.getByText("支付方式").click();
  await expect(exhibit.getByText("小程序")).toBeHidden();
  await exhibit.getByText("支付宝").click();
  await expect(open).toHaveCount(0);
  await exhibit.getByText("来源").click();
  await page.mouse.click(180, 480);
  await expect(open).toHaveCount(0);
  await expect(exhibit.getByText("小程序")).toBeHidden();
  await exhibit.getByText("筛选").click();
  await expect(open).toHaveText("筛选");
  await expect(answers).toHaveText("0 1 0 4");
});

test("a filter bar shows and reports the period and the store chosen below it", async ({ page }) => {
  await page.clock.setFixedTime("2024-03-06T10:00:00");
  const { exhibit, answers } = await show(page, "TimeStoreFilterTab, TimeIntervalStoreFilterTab");
  const menu = page.getByRole("dialog");
  const cases: [label: string, taps: string[], shown: string, heard: string][] = [
    ["日期", ["确认"], "日期 2024-03-06", "2024-03-06 2024-03-06 1"],
    ["日期", ["周", "确认"], "日期 2024-03-04~2024-03-10", "2024-03-04 2024-03-10 2"],
    ["日期", ["月", "2月", "确认"], "日期 2024-02-01~2024-02-29", "2024-02-01 2024-02-29 3"],
    ["日期", ["季度", "第三季度", "确认"], "日期 2024-07-01~2024-09-30", "2024-07-01 2024-09-30 4"],
    ["日期", ["取消"], "日期 2024-07-01~2024-09-30", "2024-07-01 2024-09-30 4"],
    ["实时", ["按周", "确认"], "按周 2024-03-04~2024-03-10", "2024-03-04 2024-03-10 3"],
    ["按周", ["实时"], "实时 2024-03-06", "2024-03-06 2024-03-06 1"],
  ];
  for (const [label, taps, shown, heard] of cases) {
    await exhibit.getByText(label, { exact: true }).click();
    for (const tap of taps) await menu.getByText(tap, { exact: true }).first().click();
    await expect(menu).toBeHidden();
    await expect(exhibit.getByRole("button", { name: shown })).toBeVisible();
    await expect(answers).toHaveText(heard);
  }

  await exhibit.getByText("实时").click();
  await menu.getByText("7日", { exact: true }).first().click();
  await menu.getByText("确认").click();
  await expect(page.getByText("开始时间不能大于结束时间！")).toBeVisible();
  await page.mouse.click(180, 780); // beside it
  await expect(menu).toBeHidden();

  await exhibit.getByText("海风小馆总部").first().click();
  await expect(menu.locator("[aria-pressed=true]")).toHaveText("海风小馆总部");
  await menu.getByText("海风小馆（滨江店）").click();
  await expect(answers).toHaveText("2024-07-01 2024-09-30 4 海风小馆（滨江店）");
});

test("the period of a report is asked for by day, week, month or two dates", async ({ page }) => {
  await page.clock.setFixedTime("2025-12-30T10:00:00");
  const { exhibit, answers } = await show(page, "showDateTimePickerDialog");
  const sheet = page.getByRole("dialog");
  const cases: [start: string, taps: string[], chosen: string][] = [
    ["今天", ["确定"], "2025-12-30 2025-12-30 1"],
    ["今天", ["周", "确定"], "2025-12-29 2026-01-04 2"],
    ["今天", ["自定义", "2025-12-30", "31日", "确定"], "2025-12-30 2025-12-31 4"],
    ["2024年1月", ["确定"], "2024-01-01 2024-01-31 3"],
    ["2024年1月", ["2月", "确定"], "2024-02-01 2024-02-29 3"],
  ];
  for (const [start, taps, chosen] of cases) {
    await exhibit.getByText(start).click();
    for (const tap of taps) await sheet.getByText(tap, { exact: true }).last().click();
    await expect(sheet).toBeHidden();
    await expect(answers).toHaveText(chosen);
  }
  await exhibit.getByText("2024年1月").click();
  await page.getByRole("dialog", { name: "时间筛选" }).getByRole("button", { name: "关闭" }).click();
  await expect(answers).toHaveText("已取消");
});

test("确定 takes the row to which a wheel still turns", async ({ page }) => {
  const { exhibit, answers } = await show(page, "showDateTimePickerDialog");
  await exhibit.getByText("2024年1月").click();
  await page.emulateMedia({ reducedMotion: "no-preference" });
  const row = (await page.getByRole("dialog").getByText("1月", { exact: true }).boundingBox())!;
  const finger = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...up: number[]) =>
    finger.send("Input.dispatchTouchEvent", { type, touchPoints: up.map((by) => ({ x: row.x, y: row.y - by })) });
  await touch("touchStart", 0);
  await touch("touchMove", 40);
  await touch("touchMove", 80);
  await touch("touchEnd");
  await page.getByText("确定").click();
  await expect(answers).toHaveText(/^2024-(?!01)\d\d-01 2024-\d\d-\d\d 3$/);
});

test("a category is picked from a tree that opens where the current one stands", async ({ page }) => {
  const { exhibit, answers } = await show(page, "showTreePicker");
  const sheet = page.getByRole("dialog");
  for (const wanted of ["清蒸", "第280类", "第281类"]) {
    await exhibit.getByRole("button").click();
    await expect(sheet.locator("[aria-pressed=true]")).toBeInViewport();
    await sheet.getByText(wanted).click();
    await expect(sheet).toHaveCount(0);
    await expect(answers).toHaveText(wanted);
  }
});

test("documents are filtered by period, state, supplier and store", async ({ page }) => {
  await page.clock.setFixedTime("2024-03-01T10:00:00");
  const { exhibit, answers } = await show(page, "showConditionPopup");
  const panel = page.getByRole("dialog");
  const cases: [taps: string[], chosen: string][] = [
    [["确定"], "2024-03-01 2024-03-31"],
    [["昨天", "待提交", "确定"], "2024-02-29 2024-02-29 0"],
    [["近7天", "待审核", "供应商", "确定"], "2024-02-23 2024-03-01 1 海鲜批发市场"],
    [["重置", "近30天", "仓库/门店", "海风小馆（滨江店）", "确定"], "2024-01-31 2024-03-01 海风小馆（滨江店）"],
    [["今天", "起止时间", "5", "12", "确定", "确定"], "2024-03-05 2024-03-12 海风小馆（滨江店）"],
  ];
  for (const [taps, chosen] of cases) {
    await exhibit.getByText("筛选").click();
    for (const tap of taps) await page.getByText(tap, { exact: true }).last().click();
    await expect(panel).toHaveCount(0);
    await expect(answers).toHaveText(chosen);
  }
  await exhibit.getByText("筛选").click();
  await panel.getByText("重置").click();
  await panel.getByText("确定").click();
  await expect(page.getByText("请先选择时间")).toBeVisible();
});
