// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { createApp } from "vue";
import { Button } from "./button";

test.each(["resolve", "reject"] as const)(
  "taps are ignored while the promise is pending, until it does %s",
  async (end) => {
    const settle = { resolve: () => {}, reject: () => {} };
    const save = vi.fn(
      () =>
        new Promise<void>((resolve, reject) =>
          Object.assign(settle, { resolve, reject: () => reject(new Error("bug")) }),
        ),
    );
    const host = document.createElement("div");
    const app = createApp(() => <Button onClick={save}>保存</Button>);
    const crashed = vi.fn();
    app.config.errorHandler = crashed;
    app.mount(host);
    const button = host.querySelector("button")!;

    button.click();
    button.click();
    expect(save).toHaveBeenCalledTimes(1);
    settle[end]();
    await new Promise((done) => setTimeout(done));
    button.click();
    expect(save).toHaveBeenCalledTimes(2);
    expect(crashed).toHaveBeenCalledTimes(end === "reject" ? 1 : 0);
  },
);
