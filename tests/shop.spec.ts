import {
  button,
  expect,
  heading,
  holdRequest,
  IN_HASTE,
  loseAnswer,
  openPage,
  STORE,
  signIn,
  tap,
  test,
  toast,
  top,
} from "./journey";

/** A transparent dot. */
const PHOTO = Buffer.from(
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==",
  "base64",
);

test("a pushed mall order is accepted, printed, handed to a rider and refunded in part", async ({ page }) => {
  await signIn(page, STORE);
  const panel = await page.context().newPage();
  await panel.goto("/backend/panel");
  // A tab in the background draws one frame a second, and every tap waits for frames.
  const onPanel = async (name: string) => {
    await panel.bringToFront();
    await panel.getByRole("button", { name }).click();
    await page.bringToFront();
  };
  const papers = panel.getByRole("figure");
  await onPanel("连接到应用");
  await expect(panel.getByText("已连接到应用")).toBeVisible();
  await onPanel("商城外卖单");
  await expect(papers).toHaveCount(2);
  const orderNo = (await papers.first().getByText("单号：").textContent())!.replace(/\D/g, "");
  await onPanel("清空");

  await tap(page, "工作台");
  await tap(page, "外卖商城");
  await page.getByPlaceholder("请输入订单号").fill(orderNo);
  await page.keyboard.press("Enter");
  await tap(page, "同城配送");
  const card = top(page).getByRole("article");
  await expect(card).toHaveCount(1);
  await tap(page, "接单");
  await expect(papers.filter({ hasText: /\((商家|顾客)联\)/ })).toHaveCount(2);
  await tap(page, "选择配送");
  await tap(page, "美团专送");
  await expect(card).toContainText("等待骑手接单");
  for (let step = 0; step < 3; step++) {
    await Promise.all([panel.waitForResponse("**/panel/event"), onPanel("商城骑手前进一步")]);
  }

  await tap(page, "已完成");
  await expect(button(page, "全部")).toHaveAttribute("aria-pressed", "true");
  await tap(page, "退款");
  await button(page, "增加").first().click();
  await tap(page, /^退款 ￥ \d+\.\d\d$/);
  await tap(page, "确定");
  await expect(papers.filter({ hasText: "外卖退单凭证" })).toHaveCount(2);
  await expect(button(page, "暂无订单，请点击刷新！")).toBeVisible();
  await tap(page, "售后完");
  await expect(card).toContainText(orderNo);

  // A rejected application leaves its list at once.
  await tap(page, "清除");
  await tap(page, "售后中");
  await expect(card).toHaveCount(2);
  await button(page, "退款审批").first().click();
  await tap(page, "拒绝");
  await expect(card).toHaveCount(1);
  await panel.close();
});

test("after a refund no card offers an action while the list is slow, nor once it is lost", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/shopMain");
  await tap(page, "已完成");
  await button(page, "退款").first().click();
  for (const name of ["整单退款", /^退款 ￥/]) await tap(page, name);
  const slow = holdRequest(page, "**/order/listByApp");
  await tap(page, "确定");
  const request = await slow;
  await expect(heading(page, "订单管理")).toBeVisible();
  await expect(top(page).locator("[aria-busy=true] article").first()).toBeVisible();
  await request.abort();
  await expect(top(page).getByRole("article")).toHaveCount(0);
  await expect(toast(page, "退款成功")).toBeVisible();
  await tap(page, /重试/);
  await expect(button(page, "退款").first()).toBeVisible();
});

test("an order that is accepted without an answer asks for its ticket to be printed", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/shopMain");
  await loseAnswer(page, "**/order/receiving");
  await button(page, "接单").first().click();
  await expect(top(page)).toContainText("请点“打印小票”");
});

test("a new mall goods with a photo is saved, taken off the shelf and found again; a specification changes", async ({
  page,
}) => {
  await signIn(page, STORE);
  await openPage(page, "/goodsPage");
  await tap(page, "添加商品");
  await page.getByPlaceholder("商品条码").fill("6938100000017");
  await page.getByPlaceholder("商品名称").fill("手工鱼丸");
  await page.getByLabel("价格").fill("28");
  const chooser = page.waitForEvent("filechooser");
  await tap(page, "上传照片");
  await (await chooser).setFiles({ name: "photo.png", mimeType: "image/png", buffer: PHOTO });
  const photo = page.getByRole("img", { name: "图片1" });
  await expect(photo).toHaveAttribute("src", /photos/);
  await tap(page, "保存");
  await tap(page, /手工鱼丸/);
  await expect(photo).toHaveAttribute("src", /photos/);
  await button(page, "下架").dblclick(IN_HASTE); // the second tap does not put it on sale again
  await expect(button(page, "上架")).toBeVisible();
  await tap(page, "在线商城");
  await expect(button(page, /手工鱼丸/)).toHaveText(/¥ 28\.0.*已下架/);

  // It has no barcode, and its ways to pay are unset.
  await tap(page, /^自选沙茶面 ¥/);
  await tap(page, "更多详细信息");
  await expect(page.getByRole("switch", { name: "会员支付" })).toBeChecked();
  await tap(page, "确定");
  await tap(page, /大碗/);
  await page.getByLabel("价格").fill("23.5");
  await tap(page, "修改");
  await tap(page, "保存");
  await expect(toast(page, "修改商品成功!")).toBeVisible();
  await tap(page, /^自选沙茶面 ¥/);
  await expect(button(page, /大碗/)).toContainText("￥23.5");
});

test("changed delivery hours reach the mall's home, and are there when the page is opened anew", async ({ page }) => {
  await signIn(page, STORE);
  await openPage(page, "/shopMain");
  await tap(page, "店铺管理");
  await tap(page, "经营方式");
  await button(page, /^营业时间/)
    .last()
    .click();
  await tap(page, /^设置营业时间/);
  for (const day of "一二三四五") await tap(page, day);
  await tap(page, /^结束营业时间/);
  await tap(page, "确定");
  const saved = page.waitForResponse("**/batchUpdate");
  await tap(page, "保存");
  expect((await saved).request().postDataJSON().mallImmediateDeliveryTimeList).toEqual([
    { weeks: [6, 7], times: [{ startTime: "00:00", endTime: "0:00", checked: 1 }] },
  ]);
  await tap(page, "返回");
  await expect(top(page).getByText("周六、日 00:00 - 0:00")).toBeVisible();
  await tap(page, "已开启自提、外送、堂食");
  await expect(button(page, /^营业时间 周六、日 00:00 - 0:00/)).toBeVisible();
});
