/*
 * Takes one party through the table plan: seated at A8, moved to C2, joined by a second party
 * there, and cleared. The steps form a chain, since each finds the tables as the one before left
 * them.
 */
import type { Page } from "@playwright/test";
import { expect, openPage, STORE, signIn, test } from "./journey";

/**
 * The exact name keeps C2 apart from C2-1.
 */
const desk = (page: Page, name: string) =>
  page.getByTestId("desk").filter({ has: page.getByText(name, { exact: true }) });
/**
 * The last match is pressed, because a name can occur more than once on the page.
 */
const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).last().click();

test("guests sit down, change tables, share one and leave", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/orderSelectTablePage", { data: null });
  await expect(desk(page, "A2")).toHaveText(/就餐中\d+分钟/);
  await press(page, "就餐中");
  await expect(desk(page, "A8")).toBeHidden();
  await press(page, "全部");
  await press(page, "全部区域");
  await press(page, "露台");
  await expect(desk(page, "A8")).toBeHidden();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await press(page, "露台");
  await press(page, "全部区域");

  await desk(page, "A8").click();
  // A lone 0 is no number of guests, so 开台 asks for one and the table stays closed.
  await press(page, "0");
  await press(page, "开台");
  await expect(page.getByText("请输入就餐人数")).toHaveCount(2);
  await press(page, "4");
  await press(page, "开台");
  await expect(page.getByRole("heading", { name: "点菜_A8" })).toBeVisible();

  await press(page, "操作");
  await press(page, "换桌");
  // The party's own table cannot be picked, and A2, where others are eating, is not offered.
  await expect(page.getByRole("button", { name: "A8", exact: true })).toBeDisabled();
  await expect(page.getByRole("button", { name: "A2", exact: true })).toBeHidden();
  await press(page, "C2");
  await page.getByRole("dialog").getByRole("button", { name: "下一步" }).click();
  await expect(page.getByRole("heading", { name: "点菜_C2" })).toBeVisible();

  await press(page, "操作");
  await press(page, "拼桌");
  await press(page, "3");
  await press(page, "开台");
  await expect(page.getByRole("heading", { name: "点菜_C2-1" })).toBeVisible();
  await press(page, "操作");
  // The list must match in number and order, so any further action on a shared table would fail
  // here.
  await expect(page.getByRole("dialog").getByRole("button")).toHaveText(["换桌", "清台"]);
  await press(page, "清台");
  await press(page, "确认");
  await expect(desk(page, "C2")).toHaveText("C2空闲");
});
