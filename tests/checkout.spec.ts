import type { Page } from "@playwright/test";
import {
  button,
  enterCode,
  expect,
  HEAD_OFFICE,
  heading,
  IN_HASTE,
  loseRequest,
  STORE,
  settled,
  signIn,
  tap,
  test,
  top,
} from "./journey";

const desk = (page: Page, name: string) =>
  top(page)
    .getByRole("button")
    .filter({ has: page.getByText(name, { exact: true }) });
const amounts = (page: Page) => top(page).getByTestId("amounts");
const received = (page: Page) => top(page).getByTestId("received");

const add = async (page: Page, ...names: string[]) => {
  for (const name of names) {
    const dish = top(page)
      .getByTestId("dish")
      .filter({ has: page.getByRole("heading", { name }) });
    await dish.getByRole("button", { name: "增加" }).click();
  }
};
const chooseMember = async (page: Page, name: string) => {
  await tap(page, "会员");
  await top(page).getByText(name).click();
};
const toTables = async (page: Page) => {
  await tap(page, "工作台");
  await tap(page, "点餐");
};
/** Guests sit down at an idle table. In haste every tap becomes two, and the second one must not type or order anything. */
const seat = async (page: Page, table: string, diners = "4") => {
  await desk(page, table).dblclick(IN_HASTE);
  await tap(page, diners);
  await settled(page);
  await button(page, "开台").dblclick(IN_HASTE);
};
const scan = async (page: Page, code: string) => {
  await tap(page, "收款");
  await enterCode(page, code, "付款码");
};
/** New guests order for ￥88, and two vouchers of ￥20 are redeemed for it. */
const orderAndRedeem = async (page: Page, table: string) => {
  await seat(page, table);
  await add(page, "姜母鸭");
  await tap(page, "下一步");
  await tap(page, "立即下单");
  await tap(page, "去结账");
  await expect(amounts(page)).toHaveText("订单金额￥88");
  await tap(page, "操作");
  await tap(page, "核券");
  await tap(page, "扫码核销");
  await enterCode(page, "DY700100200301", "券码");
  await top(page).getByRole("textbox", { name: "使用数量" }).fill("2");
  await tap(page, "确认");
  await tap(page, "确认核销");
};
const payInCash = async (page: Page) => {
  await top(page).getByText("现金支付").click();
  await tap(page, "收款");
};

test("guests sit down, order, order more, and pay less than the menu says; then the table is free again", async ({
  page,
}) => {
  await signIn(page, STORE);
  await toTables(page);
  await expect(desk(page, "A8")).toContainText("空闲");
  await seat(page, "A8");
  await add(page, "海蛎煎", "佛跳墙");
  await tap(page, "下一步");
  await top(page).getByPlaceholder("整单备注").fill("靠窗");
  await tap(page, "立即下单");
  await expect(top(page).getByTestId("summary")).toHaveText("菜品合计￥200.8（共2份菜品）");
  await expect(top(page)).toContainText("整单备注靠窗");

  await tap(page, "返回");
  await expect(desk(page, "A8")).toContainText("就餐中");
  await desk(page, "A8").click();
  await tap(page, "加菜");
  await add(page, "海蛎煎", "米饭");
  await tap(page, "下一步");
  await tap(page, "确定加菜");
  await expect(top(page).getByTestId("summary")).toHaveText("菜品合计￥235.6（共4份菜品）");

  await tap(page, "去结账");
  await expect(amounts(page)).toHaveText("订单金额￥235.6");
  await tap(page, "操作");
  await tap(page, "手动优惠");
  await expect(top(page)).toContainText("有佛跳墙等1个商品不可打折");
  await tap(page, "8折");
  await tap(page, "确定");
  // 佛跳墙 takes no discount: 168 + (32.8 × 2 + 2) × 0.8
  await expect(amounts(page)).toHaveText("应收金额￥222.08订单金额￥235.6优惠金额￥13.52");
  await payInCash(page);
  await expect(received(page)).toHaveText("￥222.08￥235.6");

  await tap(page, /^继续点餐/);
  await desk(page, "A8").click();
  await tap(page, "操作");
  await tap(page, "清台");
  await tap(page, "确认");
  await expect(desk(page, "A8")).toContainText("空闲");

  await page.goto("/backend/panel");
  const paper = page.getByRole("figure").first();
  await expect(paper).toContainText("A8");
  const lines = await paper.getByRole("paragraph").allTextContents();
  const tidy = lines.map((line) => line.trim().replace(/ +/g, " "));
  expect(tidy.slice(tidy.indexOf("佛跳墙"), tidy.indexOf("支付方式：现金支付") + 1)).toEqual([
    "佛跳墙",
    "×1 ￥168.00",
    "海蛎煎",
    "×2 ￥32.80",
    "米饭",
    "×1 ￥2.00",
    "--------------------------------",
    "热菜主食小计 ￥235.60",
    "消费金额 ￥235.6",
    "优惠 ￥13.52",
    "实收 ￥222.08",
    "支付方式：现金支付",
  ]);
});

test("with the network gone at every tap, each order is placed once and each payment taken once", async ({ page }) => {
  await signIn(page, STORE);
  await toTables(page);
  /** The backend gets what is sent there, and its answer is lost. */
  const lose = async (path: string) => {
    let sent = 0;
    await page.route(`**/catering/${path}`, async (route) => {
      sent += 1;
      await route.fetch();
      await route.abort();
    });
    return () => sent;
  };
  const placed = await lose("order/pay");
  const added = await lose("order/modify");
  const paid = await lose("order/pay/no");

  await seat(page, "B1");
  await chooseMember(page, "张晓彤");
  await add(page, "姜母鸭");
  await tap(page, "下一步");
  await tap(page, "立即下单");
  await expect(top(page).getByTestId("summary")).toHaveText("菜品合计￥74.8（共1份菜品）");
  await tap(page, "加菜");
  await add(page, "海蛎煎");
  await tap(page, "下一步");
  await tap(page, "确定加菜");
  await expect(top(page).getByTestId("summary")).toHaveText("菜品合计￥104.8（共2份菜品）");

  await tap(page, "去结账");
  await top(page).getByText("会员支付").click();
  await tap(page, "收款");
  await expect(received(page)).toHaveText("￥104.8");
  expect([placed(), added(), paid()]).toEqual([1, 1, 1]);
});

test("vouchers stay with their order until it is paid by a code that the guest confirms late", async ({ page }) => {
  await signIn(page, STORE);
  await toTables(page);
  await orderAndRedeem(page, "B3");
  const off = "应收金额￥48.00订单金额￥88优惠金额￥40.00";
  await expect(amounts(page)).toHaveText(off);

  await tap(page, "返回");
  await tap(page, "去结账");
  await expect(amounts(page)).toHaveText(off);
  await scan(page, "13".padEnd(18, "7").replace(/..$/, "02"));
  await expect(page.getByText("支付失败")).toBeVisible();
  await scan(page, "13".padEnd(18, "7").replace(/..$/, "03"));
  await expect(received(page)).toHaveText("￥48￥88");
});

test("the counter takes the whole amount: the vouchers that were redeemed at the table are named", async ({ page }) => {
  await signIn(page, STORE);
  await toTables(page);
  await orderAndRedeem(page, "A8");
  await page.request.post("/backend/panel/event", { data: { alias: "S001", name: "另一台收银机为A8结账" } });
  await tap(page, "收款");
  await expect(top(page)).toContainText("没有抵扣在这里核销的￥40.00优惠券");
  await tap(page, "知道了");
  await expect(amounts(page)).toHaveText("订单金额￥88");
  await tap(page, "返回");
  await expect(heading(page, "订单详情")).toBeVisible();
});

test("at a table that a colleague's guests have taken, the cart changes tables without them, and does not clear theirs", async ({
  page,
}) => {
  await signIn(page, STORE);
  await toTables(page);
  await seat(page, "A8");
  await add(page, "姜母鸭");
  await tap(page, "下一步");
  await page.request.post("/backend/panel/event", { data: { alias: "S001", name: "另一台收银机在A8点菜" } });
  await tap(page, "立即下单");
  await tap(page, "知道了");
  await tap(page, "操作");
  await tap(page, "清台");
  await tap(page, "确认");
  await expect(top(page)).toContainText("A8已有其他订单，本次没有清台");
  await tap(page, "知道了");
  await tap(page, "换桌");
  await tap(page, "A7");
  await tap(page, "下一步");
  await expect(heading(page, "下单_A7")).toBeVisible();
  await tap(page, "立即下单");
  await expect(top(page).getByTestId("summary")).toHaveText("菜品合计￥88（共1份菜品）");
  await tap(page, "返回");
  for (const table of ["A7", "A8"]) await expect(desk(page, table)).toContainText("就餐中");
});

test("once a store is switched to paying first, the next order goes straight to checkout", async ({ page }) => {
  await signIn(page, STORE);
  await toTables(page);
  await expect(desk(page, "A8")).toContainText("空闲");
  await page.goBack();
  await page.request.post("/backend/panel/event", { data: { alias: "S001", name: "切换先付/后付" } });
  await tap(page, "点餐");
  await seat(page, "A8");
  const noodles = top(page).getByTestId("dish").filter({ hasText: "自选沙茶面" });
  await noodles.getByRole("button", { name: "选择" }).click();
  await tap(page, "中辣");
  await tap(page, /选好了$/);
  await tap(page, "下一步");
  await expect(heading(page, "结账")).toBeVisible();
  await expect(top(page).getByText("辣度:中辣", { exact: true })).toBeVisible();
});

test("where guests pay first, a colleague's order is not taken for ours, and a failed payment leaves one order, discounted once", async ({
  page,
}) => {
  await signIn(page, HEAD_OFFICE);
  await page.getByRole("button", { name: "海风小馆总部" }).click();
  await page.getByRole("button", { name: "海风小馆（滨江店）" }).click();
  await toTables(page);
  await seat(page, "A8", "2");
  await add(page, "姜母鸭", "姜母鸭");
  await tap(page, "下一步");
  await expect(heading(page, "结账")).toBeVisible();
  await tap(page, "操作");
  await tap(page, "手动优惠");
  await tap(page, "8折");
  await tap(page, "确定");

  // A colleague's guests order and pay at that table. The cashier is told, goes on, and our request is lost.
  await page.request.post("/backend/panel/event", { data: { alias: "H001", name: "另一台收银机在A8点菜" } });
  await payInCash(page);
  await expect(heading(page, "桌台有变化")).toBeVisible();
  await tap(page, "知道了");
  await loseRequest(page, "**/catering/order/pay");
  await tap(page, "收款");
  await expect(heading(page, "支付结果未知")).toBeVisible({ timeout: 15_000 });
  await expect(top(page)).toContainText("本次支付 ￥140.80");
  await tap(page, "知道了");

  await top(page).getByText("扫码支付").click();
  await tap(page, "收款");
  await expect(top(page)).toContainText("确定重新收款 ￥140.80 吗");
  await tap(page, "重新收款");
  await enterCode(page, "62123402", "付款码");
  await expect(amounts(page)).toHaveText("应收金额￥140.80订单金额￥176优惠金额￥35.20");

  // More dishes would make a second order, and hide this one.
  await tap(page, "返回");
  await desk(page, "A8").click();
  await tap(page, "加菜");
  await expect(top(page)).toContainText("该订单还未支付");
  await tap(page, "去结账");
  await payInCash(page);
  await expect(received(page)).toHaveText("￥140.8￥176");
  await tap(page, /^继续点餐/);
  await expect(desk(page, "A8")).toContainText("就餐中");
});
