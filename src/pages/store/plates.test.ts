/*
 * Checks that a plate number is read only from a known host followed by "pay?code=", keeping signs
 * such as "+" and "=" as they are.
 */
import { expect, test } from "vitest";
import { plateNumberOf } from "./plates";

test.each([
  ["https://pay.example.com/pay?code=8826", "8826"],
  ["https://shop.example.com/m/#/pay?code=8826", "8826"],
  ["pay.example.com/pay?code=88+26=", "88+26="],
  ["https://pay.example.com/pay?code=", ""],
  ["https://pay.example.com/?code=8826", ""],
  ["https://other.test/pay?code=8826", ""],
])("%s is the plate '%s'", (text, number) => expect(plateNumberOf(text)).toBe(number));
