import { enterCode, expect, heading, openPage, SHOP, STORE, shows, signIn, tap, test, toast, top } from "./journey";
import { installShell } from "./native_shell";

test("the app works in the project as it is generated, and says what that cannot do", async ({ page }) => {
  const { calls } = await installShell(page);
  const pastTheShell: string[] = [];
  page.on("request", (request) => {
    const isData = request.url().includes("/backend/") && !request.isNavigationRequest();
    if (isData && !request.headers()["x-sent-by"]) pastTheShell.push(request.url());
  });
  await signIn(page, SHOP);

  await tap(page, "我的");
  await tap(page, "复制");
  await expect(toast(page, "复制成功")).toBeVisible();

  await tap(page, "工作台");
  await tap(page, "视频监控");
  await expect(toast(page, "当前设备不支持实时视频")).toBeVisible();

  // The terminal's id comes with the sign-in, as a number of 19 digits, and goes out again.
  const asked = page.waitForRequest((request) => request.postData()?.includes("terminalId") ?? false);
  await openPage(page, "/shiftsRecordsPage");
  expect((await asked).postData()).toContain("1873264590127364097");
  expect((await asked).headers().version).toBe("3.2.1");

  // The response to this code is lost.
  await openPage(page, "/collection");
  for (const key of ["1", "2", "收款"]) await tap(page, key);
  await enterCode(page, "130000000000000005", "");
  await expect(toast(page, "支付成功")).toBeVisible();
  await expect
    .poll(() => calls("TextToSpeech"))
    .toEqual([["speak", { text: expect.stringContaining("收款12"), lang: "zh-CN", queueStrategy: 1 }]]);

  await openPage(page, "/storeCodeList");
  await tap(page, "绑定");
  await enterCode(page, "https://pay.example.com/pay?code=88260101", "");
  await tap(page, /编码：88260101/);
  await tap(page, "保存收款码图片");
  await shows(page, "保存成功");
  await tap(page, "取消");
  expect(await calls("Media")).toContainEqual([
    "savePhoto",
    { path: expect.stringMatching(/^data:image\/png;base64,/), albumIdentifier: "/media/鸥屿管家" },
  ]);

  await openPage(page, "/storeAuthWebPage", { url: "/backend/pages/agreement", title: "" });
  await expect(top(page).frameLocator("iframe").getByText("这是演示环境")).toBeVisible();

  await openPage(page, "/bluetoothPrinterSetting");
  await shows(page, "当前设备不支持蓝牙打印");
  await openPage(page, "/entrustPage");
  await tap(page, /客服电话/);
  await expect(toast(page, "当前设备不支持拨打电话")).toBeVisible();
  expect(await calls("AppLauncher")).toEqual([["openUrl", { url: "tel:4000000000" }]]);
  expect(pastTheShell).toEqual([]);
});

test("Android's back button closes pages, and from the first one it leads to the device's home", async ({ page }) => {
  const { calls, fire } = await installShell(page);
  await signIn(page, STORE);
  const press = () => fire("App", "backButton", {});
  const left = async () => (await calls("App")).filter(([method]) => method === "minimizeApp").length;
  await tap(page, "会员管理");
  await press();
  await expect(heading(page, "会员管理")).toBeHidden();
  expect(await left()).toBe(0);
  await press();
  await expect.poll(left).toBe(1);
  await expect(page.getByTestId("received")).toBeVisible();
});

test("the app's own channels are used where they are registered, under their names and with their arguments", async ({
  page,
}) => {
  const { calls, fire } = await installShell(page, {
    "vesso_bridge/methods": ["state", "connect", "disconnect", "printReceipt"],
    "vesso_bridge/state": [],
    quillon: ["audioPlay"],
    getui: ["initGetuiSdk", "turnOnPush", "bindAlias", "unbindAlias", "setBadge"],
  });
  await signIn(page, STORE);

  await fire("vesso_bridge/state", "state", { value: 1 });
  await fire("getui", "onReceiveMessageData", { payload: '{"order_no":"C1","order_type":0}' });
  await fire("getui", "onNotificationMessageArrived", { payload: '{"orderNo":"P1","totalAmount":12.5}' });

  await expect
    .poll(() => calls("vesso_bridge/methods"))
    .toContainEqual([
      "printReceipt",
      {
        config: {},
        data: expect.arrayContaining([
          {
            type: "text",
            content: "微信支付：12.5",
            size: 0,
            align: 0,
            weight: 0,
            width: 0,
            height: 0,
            underline: 0,
            linefeed: 1,
            x: 0,
            y: 0,
          },
        ]),
      },
    ]);
  await expect.poll(() => calls("quillon")).toEqual([["audioPlay", { value: "微信收款12.5元" }]]);
  expect(await calls("TextToSpeech")).toEqual([]);
  expect(await calls("getui")).toEqual(
    expect.arrayContaining([
      ["initGetuiSdk", {}],
      ["turnOnPush", {}],
      ["bindAlias", { alias: "S001", sn: "seq-1" }],
    ]),
  );
  const notices = expect.poll(() => calls("LocalNotifications"));
  await notices.toContainEqual([
    "createChannel",
    expect.objectContaining({ id: "1001", sound: "dining_list_order.wav", importance: 5 }),
  ]);
  await notices.toContainEqual([
    "schedule",
    { notifications: [expect.objectContaining({ id: 0, channelId: "silent channel id", title: "微信收款12.5元" })] },
  ]);

  await page.getByRole("button", { name: "我的" }).click();
  await page.getByRole("button", { name: "退出账号" }).click();
  await page.getByRole("button", { name: "确定" }).click();
  await expect.poll(() => calls("getui")).toContainEqual(["unbindAlias", { alias: "S001", sn: "seq-1", isSelf: true }]);
});
