import type { Page } from "@playwright/test";
import {
  button,
  CLERK,
  enterCode,
  expect,
  heading,
  IN_HASTE,
  loseAnswer,
  loseRequest,
  openPage,
  STORE,
  signIn,
  tap,
  test,
  toast,
  top,
} from "./journey";

const figure = (page: Page, caption: string) => top(page).locator(`dt:text-is("${caption}")`).locator("..");
const back = (page: Page) => tap(page, "返回");

async function openMember(page: Page, account: string) {
  await signIn(page, account);
  await tap(page, "会员管理");
  await tap(page, "会员列表");
  await top(page).getByPlaceholder("请输入会员手机号").fill("3146");
  await page.keyboard.press("Enter");
  await expect(top(page).getByRole("article")).toHaveCount(1);
  await top(page).getByText("陈志远").click();
  await expect(figure(page, "余额(元)")).toContainText("126.5");
}

const openStorage = (page: Page) => figure(page, "余额(元)").getByText("充值").click();

const scan = (page: Page, code: string) => enterCode(page, code, "付款码");

test("a member is recharged by a late code and in cash, and pays from the balance", async ({ page }) => {
  await openMember(page, STORE);
  await openStorage(page);
  await tap(page, /会员充值/);
  await tap(page, /￥100\.0/);
  await tap(page, "收款");
  await tap(page, "微信/支付宝");
  await scan(page, "130000000000000003");
  await expect(toast(page, "充值成功")).toBeVisible({ timeout: 10_000 });
  await expect(figure(page, "可用余额(元)")).toContainText("236.5");
  await expect(button(page, "收款")).toHaveCount(0);

  await loseAnswer(page, "**/precreate");
  await tap(page, "自定义金额");
  await top(page).getByPlaceholder("请输入储值金额").fill("0.50");
  await tap(page, "下一步");
  await tap(page, "现金");
  await tap(page, "确定");
  await expect(figure(page, "可用余额(元)")).toContainText("237.0");
  await back(page);

  const codes = await (await page.request.get("/backend/panel/codes?kind=会员码&alias=S001")).json();
  const codeOf = (name: string) => codes.find(({ note }: { note: string }) => note === name).code;
  await tap(page, /余额扣减/);
  await top(page).getByPlaceholder("输入自定义扣减金额").fill("12.5");
  await tap(page, "下一步");
  await scan(page, "130000000000000001");
  await expect(toast(page, "请扫描会员支付码")).toBeVisible();
  await expect(async () => {
    await scan(page, codeOf("王若溪"));
    await expect(toast(page, "该会员码不属于当前会员")).toBeVisible({ timeout: 700 });
  }).toPass(); // the camera rests for a second after a wrong code
  await scan(page, codeOf("陈志远"));
  await tap(page, "储值记录");
  await expect(top(page).getByText("陈志远的余额：224.5")).toBeVisible();
  const records = top(page).getByRole("article");
  for (const [i, change] of ["-12.5", "+0.5", "+110.0"].entries()) await expect(records.nth(i)).toContainText(change);

  await back(page);
  await expect(button(page, "储值记录")).toBeVisible();
  await page.goBack();
  await expect(figure(page, "余额(元)")).toContainText("224.5");
});

test("a member loses points, and gets a label, coupons and a new level", async ({ page }) => {
  await openMember(page, STORE);
  await figure(page, "积分").getByText("查看").click();
  await top(page).getByLabel("数量").fill("50");
  await tap(page, "正负号");
  await top(page).getByLabel("备注").fill("兑换礼品");
  await loseRequest(page, "**/member/get");
  await tap(page, "确认");
  await expect(top(page).getByText("当前积分：--")).toBeVisible();
  await tap(page, "积分明细");
  await expect(top(page).getByText("陈志远的积分：820")).toBeVisible();
  await tap(page, /人工修改.*-50/);
  await expect(top(page).getByText("林小海")).toBeVisible();
  for (const title of ["积分详情", "积分", "积分"]) {
    await expect(heading(page, title)).toBeVisible();
    await back(page);
  }
  await expect(figure(page, "积分")).toContainText("820");

  await tap(page, "编辑标签");
  await tap(page, "选择标签");
  await expect(button(page, "海鲜过敏")).toHaveAttribute("aria-pressed", "false");
  await tap(page, "海鲜过敏");
  await expect(button(page, "海鲜过敏")).toHaveAttribute("aria-pressed", "true");
  await back(page);
  await expect(top(page).getByRole("listitem").filter({ hasText: "海鲜过敏" })).toBeVisible();
  await back(page);
  await expect(top(page).getByText("海鲜过敏")).toBeVisible();

  await figure(page, "优惠券(张)").getByText("查看").click();
  await tap(page, "兑换券");
  await expect(top(page).getByText("暂无优惠券")).toBeVisible();
  await tap(page, "发优惠券");
  await top(page)
    .getByRole("article")
    .filter({ hasText: "生日甜品兑换券" })
    .first()
    .getByText("赠送")
    .dblclick(IN_HASTE);
  await tap(page, "增加");
  await tap(page, "确认");
  await expect(toast(page, "赠送成功")).toBeVisible();
  await back(page);
  await expect(heading(page, "生日甜品兑换券")).toHaveCount(2);
  await back(page);

  await tap(page, "编辑会员");
  await tap(page, /等级/);
  await tap(page, "金卡会员");
  await tap(page, "确定");
  await tap(page, "保存");
  await tap(page, "确定");
  await expect(heading(page, "用户详情")).toBeVisible();
  await expect(top(page).getByText("金卡会员")).toBeVisible();
});

test("a clerk is refused each of the five rights", async ({ page }) => {
  const refused = async (name: string | RegExp, right: string, staysOn: string) => {
    await tap(page, name);
    await expect(toast(page, `您的账号没有${right}权限`)).toBeVisible();
    await expect(heading(page, staysOn)).toBeVisible();
  };
  await openMember(page, CLERK);
  await refused("发优惠券", "卡券赠送", "用户详情");
  await openStorage(page);
  await refused(/会员充值/, "余额调整", "会员储值");
  await refused(/余额扣减/, "消费扣款", "会员储值");
  await back(page);
  await tap(page, "编辑会员");
  await refused(/等级/, "等级调整", "编辑会员");
  await back(page);
  await figure(page, "积分").getByText("查看").click();
  await top(page).getByLabel("数量").fill("50");
  await refused("确认", "积分调整", "积分");
  await expect(top(page).getByText("当前积分：870")).toBeVisible();
});

test("figures and a list that failed to load can be tried again", async ({ page }) => {
  await signIn(page, STORE);
  await loseRequest(page, "**/statistics/newMemberCount");
  await openPage(page, "/member");
  await tap(page, "会员数据未能加载，点此重试");
  await expect(top(page)).toContainText(/会员总计\d+人/);

  await loseRequest(page, "**/member/getClubMemberList");
  await tap(page, /会员列表/);
  await tap(page, "重试");
  await expect(heading(page, "若溪")).toBeVisible();
});
