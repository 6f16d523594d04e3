import { expect, test } from "./journey";

test("number fields keep what is typed and hand on numbers within their bounds", async ({ page }) => {
  await page.goto("/#showcase/NumberField");
  const numbers = page.getByTestId("numbers");
  const cases: [field: string, keys: string[], text: string, numbers: string][] = [
    ["零售价", ["１２。05"], "12.05", "[12.05,null,1,0.5]"],
    ["零售价", ["-7.899"], "7.89", "[7.89,null,1,0.5]"],
    ["零售价", ["12.", "Home", "34"], "3412.", "[3412,null,1,0.5]"],
    ["零售价", ["Backspace"], "", "[null,null,1,0.5]"],
    ["保质期", ["15.3659"], "15.", "[null,15,1,0.5]"],
    ["退货数量", ["5"], "5", "[null,15,5,0.5]"],
    ["退货数量", ["x"], "5", "[null,15,5,0.5]"],
    ["退货数量", ["Backspace"], "", "[null,15,1,0.5]"],
    ["退货数量", ["99"], "12", "[null,15,12,0.5]"],
  ];
  for (const [label, keys, text, expected] of cases) {
    const field = page.getByLabel(label);
    await field.click();
    await expect
      .poll(() => field.evaluate((f: HTMLInputElement) => f.selectionEnd! - f.selectionStart! === f.value.length))
      .toBe(true);
    for (const key of keys) {
      if (/^[A-Z]/.test(key)) await page.keyboard.press(key);
      else await page.keyboard.type(key);
    }
    await expect(field).toHaveValue(text);
    await expect(numbers).toHaveText(expected);
    await field.blur();
  }
  await expect(page.getByLabel("零售价")).toHaveValue("");

  const weight = page.getByText("重量").locator("..");
  for (let i = 0; i < 3; i++) await weight.getByRole("button", { name: "增加" }).click();
  await expect(numbers).toHaveText("[null,15,12,0.8]");
  await expect(page.getByLabel("重量")).toHaveValue("0.8");
});

test("a calendar gives a day or a period of at most thirty days", async ({ page }) => {
  await page.clock.setFixedTime("2024-01-15T10:00:00");
  await page.goto("/#showcase/CalendarPicker");
  const days = page.getByTestId("days");
  const choose = async (...texts: string[]) => {
    for (const text of texts) await page.getByText(text, { exact: true }).last().click();
  };

  await choose("起止时间", "1", "确定");
  await expect(page.getByText("请先选择日期")).toBeVisible();
  await choose("31", "确定");
  await expect(page.getByText("开始时间与结束时间间隔不能超过30天")).toBeVisible();
  await choose("1", "30", "确定");
  await expect(days).toHaveText("2024-01-01,2024-01-30");
  await choose("起止时间", "20", "5", "确定");
  await expect(days).toHaveText("2024-01-05,2024-01-20");

  await choose("某一天");
  await page.getByRole("button", { name: "上个月" }).click();
  await expect(page.getByText("2023 年 12 月")).toBeVisible();
  await choose("31", "确定");
  await expect(days).toHaveText("2023-12-31,2023-12-31");
});

test("wheels give a time and a place, and a place's wheels follow each other", async ({ page }) => {
  await page.goto("/#showcase/showTimePicker");
  const cases: [open: string, taps: string[], answer: string][] = [
    ["时刻", ["10时", "6分"], '"10:06"'],
    ["每刻钟", ["30分"], '"09:30"'],
    ["现有地区", [], '"福建省 厦门市 思明区"'],
    ["现有地区", ["江西省"], '"江西省 南昌市 东湖区"'],
  ];
  for (const [open, taps, answer] of cases) {
    await page.getByRole("button", { name: open, exact: true }).click();
    for (const tap of taps) await page.getByRole("dialog").last().getByText(tap, { exact: true }).click();
    await page.getByRole("button", { name: "确定" }).last().click();
    await expect(page.locator("output")).toHaveText(answer);
  }
});

test("what is typed on a sheet stays in sight above the keyboard", async ({ page }) => {
  await page.goto("/#showcase/showTimePicker");
  await page.getByRole("button", { name: "时刻" }).click();
  const sheet = page.getByRole("dialog");
  await expect(sheet.getByText("9时", { exact: true })).toBeVisible();
  // A keyboard 300 high that covers the page, as on iOS.
  await page.evaluate(() => {
    Object.defineProperty(visualViewport, "height", { value: innerHeight - 300 });
    visualViewport!.dispatchEvent(new Event("resize"));
  });
  const height = page.viewportSize()!.height;
  await expect
    .poll(async () => {
      const box = await sheet.boundingBox();
      return box!.y + box!.height;
    })
    .toBe(height - 300);
});
