// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { createApp } from "vue";
import { Card } from "./card";

test("Enter opens the card that has the focus, and leaves its buttons theirs", () => {
  const open = vi.fn();
  const root = document.createElement("div");
  createApp(() => (
    <Card onClick={open}>
      <button type="button" />
    </Card>
  )).mount(root);
  const press = (on: string) =>
    root.querySelector(on)!.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", bubbles: true }));
  press("button");
  expect(open).not.toHaveBeenCalled();
  press("[tabindex]");
  expect(open).toHaveBeenCalledOnce();
});
