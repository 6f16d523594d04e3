import { enter, expect, STORE, test } from "./journey";

interface Shell {
  calls: [channel: string, method: string, options: unknown][];
  /** Fires an event of a channel. */
  fire(channel: string, event: string, data: object): void;
}

/** Stands in for the native side of an Android phone: it notes what is called, and answers what the app waits for. */
function installShell() {
  const calls: Shell["calls"] = [];
  const listeners = new Map<string, (data: object) => void>();
  const replies: Record<string, (options: RequestInit & { url: string }) => unknown> = {
    "Preferences.keys": () => ({ keys: [] }),
    "vesso_bridge/methods.state": () => ({ value: 0 }),
    async "text_http.send"({ url, ...request }) {
      const reply = await fetch(url, request);
      return { status: reply.status, statusText: "", headers: {}, text: await reply.text() };
    },
  };
  const channels = {
    App: ["getInfo"],
    Device: ["getInfo", "getId"],
    Preferences: ["keys", "get", "set"],
    SecureStorage: ["internalGetItem", "internalSetItem", "setSynchronizeKeychain"],
    LocalNotifications: ["requestPermissions", "createChannel", "schedule"],
    "vesso_bridge/methods": ["state", "connect", "disconnect", "printReceipt"],
    "vesso_bridge/state": [],
    quillon: ["audioPlay"],
    text_http: ["send"],
    getui: ["initGetuiSdk", "turnOnPush", "bindAlias", "unbindAlias", "setBadge"],
  };
  Object.assign(window, {
    androidBridge: {},
    shell: {
      calls,
      fire: (channel, event, data) => listeners.get(`${channel} ${event}`)!(data),
    } satisfies Shell,
    Capacitor: {
      isNativePlatform: () => true,
      getPlatform: () => "android",
      PluginHeaders: Object.entries(channels).map(([name, methods]) => ({
        name,
        methods: [...methods.map((method) => ({ name: method, rtype: "promise" })), { name: "addListener" }],
      })),
      async nativePromise(channel: string, method: string, options: RequestInit & { url: string }) {
        calls.push([channel, method, options]);
        return (await replies[`${channel}.${method}`]?.(options)) ?? {};
      },
      nativeCallback(channel: string, _: string, { eventName }: { eventName: string }, listener: () => void) {
        listeners.set(`${channel} ${eventName}`, listener);
        return Promise.resolve("1");
      },
    },
  });
}

test("on a phone everything goes through the shell's channels, under their names and with their arguments", async ({
  page,
}) => {
  await page.addInitScript(installShell);
  await page.goto("/");
  await enter(page, STORE);
  await expect(page.getByTestId("received")).toBeVisible();
  const fire = (...event: Parameters<Shell["fire"]>) =>
    page.evaluate((given) => (window as unknown as { shell: Shell }).shell.fire(...given), event);
  const calls = (channel: string) =>
    page.evaluate(
      (wanted) =>
        (window as unknown as { shell: Shell }).shell.calls
          .filter(([name]) => name === wanted)
          .map(([, method, options]) => [method, options]),
      channel,
    );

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
  expect(await calls("quillon")).toEqual([["audioPlay", { value: "微信收款12.5元" }]]);
  expect(await calls("getui")).toEqual(
    expect.arrayContaining([
      ["initGetuiSdk", undefined],
      ["turnOnPush", undefined],
      ["bindAlias", { alias: "S001", sn: "seq-1" }],
    ]),
  );
  const notices = await calls("LocalNotifications");
  expect(notices).toContainEqual([
    "createChannel",
    expect.objectContaining({ id: "1001", sound: "dining_list_order.wav", importance: 5 }),
  ]);
  expect(notices).toContainEqual([
    "schedule",
    { notifications: [expect.objectContaining({ id: 0, channelId: "silent channel id", title: "微信收款12.5元" })] },
  ]);

  await page.getByRole("button", { name: "我的" }).click();
  await page.getByRole("button", { name: "退出账号" }).click();
  await page.getByRole("button", { name: "确定" }).click();
  await expect.poll(() => calls("getui")).toContainEqual(["unbindAlias", { alias: "S001", sn: "seq-1", isSelf: true }]);
});
