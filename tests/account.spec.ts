import { enter, expect, loseAnswer, openPage, SHOP, STORE, shows, signIn, tap, test } from "./journey";

test("a new password counts at once, even if its response is lost: for the check of a right and for the next sign-in", async ({
  page,
}) => {
  await signIn(page, STORE);
  await page.getByRole("button", { name: "我的" }).click();
  await page.getByRole("button", { name: "重置密码" }).click();
  const save = page.getByRole("button", { name: "确定" });
  const change = async (password: string, repeated = password) => {
    await page.getByLabel("新密码").fill(password);
    await page.getByLabel("确认密码").fill(repeated);
    await save.click();
  };
  await save.click();
  await expect(page.getByText("密码不可为空!")).toBeVisible();
  await change("secret8", "secret9");
  await expect(page.getByText("密码不一致!")).toBeVisible();
  await change("12345");
  await expect(page.getByText("密码应为6到20位")).toBeVisible();
  await loseAnswer(page, "**/employee/modify");
  await change("secret8");
  await expect(page.getByText("修改成功!")).toBeVisible();
  await expect(save).toBeHidden();
  await openPage(page, "/memberStorage", { member: { memberId: 1 } });
  await tap(page, /会员充值/);
  await shows(page, "请选择要储值的金额");

  await page.goto("/");
  await enter(page, STORE, "123456");
  await expect(page.getByText("账号或密码错误")).toBeVisible();
  await enter(page, STORE, "secret8");
  await expect(page.getByTestId("received")).toBeVisible();
  await openPage(page, "/updatePassword");
  await change("123456");
  await expect(page.getByText("修改成功!")).toBeVisible();
});

test("the retail sign-in asks for name and password, tells a refusal and opens the home of its session", async ({
  page,
}) => {
  await signIn(page, STORE);
  await expect(page.getByPlaceholder("请输入密码")).toBeHidden();
  await openPage(page, "/login");
  await enter(page, "");
  await expect(page.getByText("请输入用户名")).toBeVisible();
  await enter(page, STORE, "wrong");
  await expect(page.getByText("账号或密码错误")).toBeVisible();
  await enter(page, STORE);
  await expect(page.getByPlaceholder("请输入密码")).toBeHidden();
  await expect(page.getByTestId("received")).toBeVisible();

  await openPage(page, "/login");
  await enter(page, SHOP);
  await expect(page.getByText("常用功能")).toBeVisible();
  await expect(page.getByRole("button", { name: "回到首页" })).toBeHidden();
});
