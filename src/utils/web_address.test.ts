// @vitest-environment happy-dom
import { expect, test } from "vitest";
import { destinationOf, mayUseDevices, webAddress } from "./web_address";

test.each([
  ["https://open.example/auth?a=1#b", "https://open.example/auth?a=1#b"],
  ["HTTPS://Open.Example", "https://open.example/"],
  ["/backend/pages/help", `${location.origin}/backend/pages/help`],
  ["", null],
  [" ", null],
  ["javascript:alert(1)", null],
  [" java\nscript:alert(1)", null],
  ["data:text/html,<script>alert(1)</script>", null],
  ["file:///etc/hosts", null],
  ["weixin://dl/business", null],
  ["https://", null],
])("the web page of %j is %j", (text, address) => {
  expect(webAddress(text)).toBe(address);
});

test.each([
  ["https://open.example/next", "inside"],
  ["HTTPS://OPEN.EXAMPLE", "inside"],
  ["about:blank", "inside"],
  ["data:image/png;base64,AA==", "inside"],
  ["javascript:void(0)", "inside"],
  ["weixin://dl/business", "outside"],
  ["tel:05925551001", "outside"],
  ["FILE:///sdcard/card.txt", "nowhere"],
  ["chrome://settings", "nowhere"],
  ["", "nowhere"],
])("a page that goes to %j ends up %s", (address, destination) => {
  expect(destinationOf(address)).toBe(destination);
});

test.each([
  ["https://open.example", true],
  ["https://open.example:443/", true],
  ["http://open.example", false],
  ["https://open.example:8443", false],
  ["https://pay.open.example", false],
  ["null", false],
  ["data:text/html,", false],
])("camera and microphone for %j: %s", (origin, allowed) => {
  expect(mayUseDevices(origin, "https://open.example/auth?step=1")).toBe(allowed);
});
