import {
  button,
  expect,
  heading,
  holdRequest,
  loseAnswer,
  loseRequest,
  openPage,
  SHOP,
  STORE,
  signIn,
  tap,
  test,
  toast,
  top,
} from "./journey";

test("a card is certified, and a withdrawal whose response is lost is made once", async ({ page }) => {
  await signIn(page, SHOP);
  await openPage(page, "/propertyPage");
  for (const name of [/资金账户/, "提现", /到账账户/, /开户银行/, "招商银行"]) await tap(page, name);
  const form = {
    提现人姓名: "周敏",
    联系人手机号: "13800000003",
    身份证号码: "35020319880612003X",
    开户姓名: "周敏",
    开户地区: "福建省 厦门市",
    支行名称: "思明支行",
    银行卡号: "6214835920170001",
  };
  for (const [label, value] of Object.entries(form)) await top(page).getByLabel(label).fill(value);
  await loseAnswer(page, "**/settle/accreditationSave");
  for (const name of ["重新提交", "知道了", "返回"]) await tap(page, name);
  await tap(page, /到账账户/);
  await expect(top(page).getByText("审核中")).toBeVisible();

  const panel = await page.context().newPage();
  await panel.goto("/backend/panel");
  await panel.getByRole("button", { name: "银行卡审核通过" }).click();
  await expect(panel.getByText("已通过审核")).toBeVisible();
  await panel.close();

  for (const name of ["返回", "返回", "提现"]) await tap(page, name);
  await expect(button(page, /到账账户/)).toContainText("6214835920170001");
  await tap(page, "全部提现");
  const amount = await top(page).getByLabel("提现金额").inputValue();
  await loseAnswer(page, "**/settle/withdraw/submit");
  await tap(page, "提现");
  await tap(page, "知道了");
  await expect(heading(page, "提现记录")).toBeVisible();
  await expect(top(page).getByRole("article").filter({ hasText: "提现中" })).toHaveText([new RegExp(amount)]);
  await tap(page, "返回");
  await expect(top(page).getByRole("definition").last()).toHaveText("0.00元");
});

test("a slow withdrawal holds its page, and the balance below is then the new one", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/propertyPage");
  await tap(page, /资金账户/);
  const withdrawable = top(page).getByRole("definition").last();
  await expect(heading(page, "店铺余额")).toBeVisible();
  const before = Number.parseFloat((await withdrawable.textContent())!);
  await tap(page, "提现");
  await expect(button(page, /到账账户/)).toContainText(/\d{16}/);
  await top(page).getByLabel("提现金额").fill("10000");
  const slow = holdRequest(page, "**/settle/withdraw/submit");
  await tap(page, "提现");
  const request = await slow;
  await page.goBack();
  await expect(toast(page, "正在处理，请稍候")).toBeVisible();
  await expect(heading(page, "提现")).toBeVisible();
  await request.continue();
  await expect(withdrawable).toHaveText(`${(before - 10000).toFixed(2)}元`);
});

test("the funds stay on screen when they cannot be renewed after a look at the balance", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/propertyPage");
  const funds = await button(page, /资金账户/).textContent();
  await tap(page, /资金账户/);
  await loseRequest(page, "**/settle/account");
  await tap(page, "返回");
  await expect(toast(page, "网络连接失败")).toBeVisible();
  await expect(button(page, /资金账户/)).toHaveText(funds!);
});
