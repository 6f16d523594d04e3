import { resolve } from "node:path";
import { film } from "./film";
import { test as base, expect, scan } from "./journey";

const CODES = ["6901234567892", "CK20260926", "https://example.com/t/8"];

/** The browser's camera shows goods with a barcode, a label and a table's QR code in turn. */
const test = base.extend({
  launchOptions: [
    async ({ launchOptions }, use, { parallelIndex }) => {
      // A file for each worker: a browser finds no camera while another worker is writing its film.
      const file = resolve(`build/codes-${parallelIndex}.y4m`);
      await film(file, [
        ["EAN13", CODES[0]!],
        ["Code128", CODES[1]!],
        ["QRCode", CODES[2]!],
      ]);
      const args = ["--use-fake-device-for-media-stream", `--use-file-for-fake-video-capture=${file}`];
      await use({ ...launchOptions, args });
    },
    { scope: "worker" },
  ],
});

test.describe("with a camera", () => {
  test.use({ permissions: ["camera"] });

  test("a code is handed over and the camera let go; every kind is read, but none behind a dialog", async ({
    page,
  }) => {
    test.slow(); // the reader has to load and the film to go round
    await page.addInitScript(() => {
      const { mediaDevices } = navigator;
      const open = mediaDevices.getUserMedia.bind(mediaDevices);
      mediaDevices.getUserMedia = async (wanted) => Object.assign(window, { camera: await open(wanted) }).camera;
    });
    await page.goto("/#showcase/ScanPage");
    await page.getByRole("button", { name: "扫一扫" }).click();
    await expect(page.getByTestId("scanned")).toHaveText(new RegExp(`^(${CODES.join("|")})$`), { timeout: 20_000 });
    expect(await page.evaluate(() => (window as unknown as { camera: MediaStream }).camera.active)).toBe(false);

    await page.getByRole("button", { name: "盘点" }).click();
    const taken = async () => ((await page.getByTestId("codes").textContent()) ?? "").split(" ").filter(Boolean);
    for (let count = 1; new Set(await taken()).size < CODES.length; count++) {
      await expect.poll(taken, { timeout: 20_000 }).toHaveLength(count);
      if (count === 1) {
        // Behind the dialog the film shows the next code.
        await page.locator("video").evaluate(async (video: HTMLVideoElement) => {
          const until = video.currentTime + 1.6;
          while (video.currentTime < until) await new Promise(requestAnimationFrame);
        });
        expect(await taken()).toHaveLength(1);
      }
      await page.getByRole("button", { name: "确定" }).last().click();
    }
    expect([...new Set(await taken())].sort()).toEqual([...CODES].sort());
  });
});

test("a hardware scanner is heard while the camera works", async ({ page }) => {
  await page.addInitScript(() => {
    const blank = document.createElement("canvas");
    blank.getContext("2d");
    navigator.mediaDevices.getUserMedia = async () => blank.captureStream();
  });
  await page.goto("/#showcase/ScanPage");
  await page.getByRole("button", { name: "扫一扫" }).click();
  await page.locator("video").waitFor();
  await expect(page.getByRole("alert")).toHaveCount(0);
  await scan(page, "6923450001035");
  await expect(page.getByTestId("scanned")).toHaveText("6923450001035");
});

test("without permission the scanner says so, and a code can be typed", async ({ page }) => {
  await page.goto("/#showcase/ScanPage");
  await page.getByRole("button", { name: "扫一扫" }).click();
  await expect(page.getByRole("alert")).toContainText("没有相机权限");
  await expect(page.getByPlaceholder("也可以手动输入条码")).toBeFocused();
  await page.keyboard.type(" 6901234567892 ");
  await page.keyboard.press("Enter");
  await expect(page.getByTestId("scanned")).toHaveText("6901234567892");
});

test("a hardware scanner's code reaches the page, and its Enter presses nothing", async ({ page }) => {
  await page.goto("/#showcase/ScanPage");
  await page.getByRole("button", { name: "扫码枪" }).click();
  const state = page.getByTestId("typed");

  await page.getByRole("button", { name: "提交" }).click();
  await scan(page, "CK 26");
  await expect(state).toHaveText('[["CK 26"],1,"",1]');
  await page.getByRole("button", { name: "提交" }).press("Enter");
  await expect(state).toHaveText('[["CK 26"],2,"",1]');

  await page.getByLabel("备注").click();
  await scan(page, "Coca-Cola");
  await expect(state).toHaveText('[["CK 26"],2,"Coca-Cola",1]');
  await page.getByLabel("数量").click();
  await scan(page, "6901234567892");
  await expect(state).toHaveText('[["CK 26","6901234567892"],2,"Coca-Cola",1]');

  // After a tap on blank space, the scanner's keys leave no focus ring around the page.
  const body = page.getByRole("main").last();
  await body.tap({ position: { x: 2, y: 600 } });
  await expect(body).toBeFocused();
  await scan(page, "6901");
  await expect(body).toHaveCSS("outline-style", "none");
});
