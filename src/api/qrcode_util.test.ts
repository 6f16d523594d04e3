// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { getCode } from "./qrcode_util";

vi.mock("./api", () => ({ CY_BASE_QR_URL: "https://code.example.com/guest/" }));

test.each([
  ["https://code.example.com/guest/code/AB12", "AB12"],
  ["https://code.example.com/guest/code/AB12/x", "AB12/x"],
  ["https://code.example.com/guest/codeAB12", ""],
  ["https://elsewhere.com/code/7?to=https://code.example.com/guest/code/AB12", "AB12"],
  ["https://elsewhere.com/code/AB12", ""],
  ["6901234567892", ""],
])("the code in %s is '%s'", (text, code) => {
  expect(getCode(text)).toBe(code);
});
