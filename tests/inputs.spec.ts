import { expect, test } from "./journey";

test("number fields keep what is typed and hand on numbers within their bounds", async ({ page }) => {
  await page.goto("/#showcase/NumberField");
  const numbers = page.getByTestId("numbers");
  const cases: [field: string, keys: string[], text: string, numbers: string][] = [
    ["零售价", ["12.05"], "12.05", "[12.05,null,1,0.5]"],
    ["零售价", ["-7.899"], "7.89", "[7.89,null,1,0.5]"],
    ["零售价", ["12.", "Home", "34"], "3412.", "[3412,null,1,0.5]"],
    ["零售价", ["Backspace"], "", "[null,null,1,0.5]"],
    ["保质期", ["1.53659"], "1536", "[null,1536,1,0.5]"],
    ["退货数量", ["5"], "5", "[null,1536,5,0.5]"],
    ["退货数量", ["Backspace"], "", "[null,1536,1,0.5]"],
    ["退货数量", ["99"], "12", "[null,1536,12,0.5]"],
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
  await expect(numbers).toHaveText("[null,1536,12,0.8]");
  await expect(page.getByLabel("重量")).toHaveValue("0.8");
});
