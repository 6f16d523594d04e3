import { expect, test } from "vitest";
import { webAddress } from "./web_address";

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
  ["chrome://settings", null],
  ["weixin://dl/business", null],
  ["https://", null],
])("the web page of %j is %j", (text, address) => {
  expect(webAddress(text)).toBe(address);
});
