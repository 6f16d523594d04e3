// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { createApp } from "vue";
import { ENTRY, Entry } from "#/overlay/stack";
import { WebPage } from "./web_page";

const shell = vi.hoisted(() => ({ open: vi.fn(), reload: vi.fn(), close: vi.fn(), addListener: vi.fn() }));
vi.mock("@capacitor/core", () => ({ registerPlugin: () => shell }));
vi.mock("#/platform/device", () => ({ hasChannel: () => true }));

test("on a phone, a page with a token is not cached, and 刷新 reloads it where it is", async () => {
  const root = document.createElement("div");
  createApp(WebPage, { url: "https://funds.example/#?token=t", title: "资产", secret: true })
    .provide(ENTRY, new Entry({ look: "page", draw: () => null }))
    .mount(root);
  root.querySelector<HTMLElement>("[aria-label=刷新]")!.click();
  await vi.waitFor(() => expect(shell.reload).toHaveBeenCalledOnce(), 5000);
  expect(shell.open).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ noCache: true }));
});
