import { button, expect, heading, loseAnswer, openPage, SHOP, signIn, tap, test, top } from "./journey";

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
  await tap(page, "重新提交");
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
