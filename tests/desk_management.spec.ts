import type { Page } from "@playwright/test";
import {
  button,
  expect,
  HEAD_OFFICE,
  heading,
  loseAnswer,
  loseRequest,
  openPage,
  STORE,
  signIn,
  tap,
  test,
} from "./journey";

/** A board that is on its way out stands before the one that takes its place. */
const desk = (page: Page, name: string) =>
  page
    .getByTestId("desk")
    .filter({ has: page.getByText(name, { exact: true }) })
    .last();

test("guests sit down, change tables, share one and leave", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/orderSelectTablePage", { data: null });
  await expect(desk(page, "A2")).toHaveText(/就餐中\d+分钟/);
  await tap(page, "就餐中");
  await expect(desk(page, "A8")).toBeHidden();
  await tap(page, "全部");
  await tap(page, "全部区域");
  await tap(page, "露台");
  await expect(desk(page, "A8")).toBeHidden();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await tap(page, "露台");
  await tap(page, "全部区域");

  await desk(page, "A8").click();
  await tap(page, "0");
  await tap(page, "开台");
  await expect(page.getByText("请输入就餐人数")).toHaveCount(2);
  await page.keyboard.press("4");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("heading", { name: "点菜_A8" })).toBeVisible();

  await tap(page, "操作");
  await tap(page, "换桌");
  await expect(page.getByRole("button", { name: "A8", exact: true })).toBeDisabled();
  await expect(page.getByRole("button", { name: "A2", exact: true })).toBeHidden();
  await page.route("**/table/turntable", (route) => route.fulfill({ json: { code: 500, msg: "请稍后再试" } }), {
    times: 1,
  });
  await tap(page, "C2");
  await Promise.all([page.waitForRequest("**/table/list"), tap(page, "下一步")]);
  await expect(button(page, "C2")).toHaveAttribute("aria-pressed", "true");
  await page.getByRole("dialog").getByRole("button", { name: "下一步" }).click();
  await expect(page.getByRole("heading", { name: "点菜_C2" })).toBeVisible();

  await page.getByRole("button", { name: "增加" }).first().click();
  await tap(page, "操作");
  await tap(page, "拼桌");
  await expect(page.getByText("拼桌后，已选择的商品将被清空")).toBeVisible();
  await tap(page, "确认");
  await tap(page, "3");
  await tap(page, "开台");
  await expect(page.getByRole("heading", { name: "点菜_C2-1" })).toBeVisible();
  await tap(page, "操作");
  await expect(page.getByRole("dialog").getByRole("button")).toHaveText(["换桌", "清台"]);
  await tap(page, "清台");
  await tap(page, "确认");
  await expect(desk(page, "C2")).toHaveText("C2空闲");
});

test("an order moves with its guests, who can't leave without paying", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/orderSelectTablePage", { data: null });
  await desk(page, "A5").click();
  await tap(page, "操作");
  await tap(page, "清台");
  await tap(page, "确认");
  await expect(page.getByText("该桌台还有未结账的订单")).toBeVisible();
  await tap(page, "换桌");
  await tap(page, "C3");
  await tap(page, "下一步");
  await expect(page.getByText("换桌成功")).toBeVisible();

  // The next turn's response is lost, and so is its look-up: the order itself says where the guests are.
  await tap(page, "操作");
  await tap(page, "换桌");
  await tap(page, "C2");
  await page.route(
    "**/table/turntable",
    async (route) => {
      await route.fetch();
      await page.route("**/table/list", (lookUp) => lookUp.abort(), { times: 1 });
      await route.abort();
    },
    { times: 1 },
  );
  await tap(page, "下一步");
  await tap(page, "知道了");
  await tap(page, "操作");
  await tap(page, "换桌");
  await expect(heading(page, "将C2换到哪里？")).toBeVisible();
  await tap(page, "关闭");
  await page.goBack();
  await tap(page, "返回");
  await expect(desk(page, "C2")).toHaveText(/就餐中\d+分钟/);
  await expect(desk(page, "A5")).toHaveText("A5空闲");

  // The board is now the only page, and still takes the browser's back key.
  await page.goBack();
  await expect(heading(page, "桌台点餐")).toBeHidden();
  await expect(button(page, "桌台管理")).toBeVisible();
});

test("a head office sets up the tables of a store that has none", async ({ page, baseURL }) => {
  await signIn(page, HEAD_OFFICE);
  await openPage(page, "/orderSelectTablePage", { data: { merchantCode: "S003", merchantName: "大学城店" } });
  await tap(page, "立即添加");
  await expect(page.getByText("添加桌台前必须添加桌台区域")).toBeVisible();

  await loseRequest(page, "**/table/region/list");
  await page.getByText("共0个区域").click();
  await tap(page, "重试");
  await expect(page.getByText("暂无区域")).toBeVisible();
  await tap(page, "添加区域");
  await page.getByPlaceholder("请输入区域名称").fill("庭院");
  await tap(page, "添加");
  await expect(page.getByRole("button", { name: "删除庭院" })).toBeVisible();
  await tap(page, "区域管理");
  await expect(page.getByText("共1个区域")).toBeVisible();

  await page.getByText("共0桌").click();
  await tap(page, "批量添加");
  await page.getByLabel("桌台数量").fill("3");
  await page.getByLabel("起始序号").fill("7");
  await page.getByLabel("座位数(人/桌)").fill("4");
  await tap(page, "保存");
  await expect(page.getByText("添加区域信息不可为空!")).toBeVisible();
  await page.getByRole("button", { name: "所属区域" }).click();
  await tap(page, "庭院");
  await loseAnswer(page, "**/table/save");
  await tap(page, "保存");
  await tap(page, "知道了");
  await tap(page, "工作台");

  await tap(page, "庭院8 4人桌");
  await page.getByRole("textbox", { name: "桌台名称", exact: true }).fill("荷花");
  await page.getByRole("button", { name: "绑定桌码" }).click();
  await page.getByPlaceholder("也可以手动输入条码").fill(`${baseURL}/backend/pages/code/AB12`);
  await tap(page, "确定");
  await expect(page.getByText("桌码1")).toBeVisible();
  await tap(page, "修改");
  await tap(page, "荷花 4人桌");
  await tap(page, "已绑定 点击解绑");
  await expect(page.getByText("桌码1")).toBeHidden();
  await tap(page, "刪除桌台");
  await tap(page, "删除");
  await expect(page.getByRole("button", { name: /人桌$/ })).toHaveText(["庭院74人桌", "庭院94人桌"]);

  await tap(page, "工作台");
  await expect(page.getByText("共2桌")).toBeVisible();
  await tap(page, "工作台");
  await expect(page.getByTestId("desk")).toHaveText(["庭院7空闲", "庭院9空闲"]);
});
