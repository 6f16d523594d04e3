import { expect, test } from "vitest";
import { plateNumberOf } from "./plates";

test.each([
  ["https://pay.example.com/pay?code=8826", "8826"],
  ["https://shop.example.com/m/pay?code=8826&from=print", "8826"],
  ["https://pay.example.com/pay?code=", ""],
  ["https://other.test/pay.example.com/pay?code=8826", ""],
  ["https://pay.example.com.other.test/pay?code=8826", ""],
  ["pay?code=8826", ""],
])("%s is the plate '%s'", (text, number) => expect(plateNumberOf(text)).toBe(number));
