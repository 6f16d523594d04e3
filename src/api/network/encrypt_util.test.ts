/*
 * Checks the request signing against signed texts written out by hand. The expected digests come
 * from Node's own MD5 and not from the `generateMd5` that the signing uses, so a fault there
 * cannot hide on both sides.
 */
import { createHash } from "node:crypto";
import { expect, test } from "vitest";
import { Digits } from "#/utils/json";
import { cateringHeaders, gatewaySign, type Params, wrapParams } from "./encrypt_util";

const md5 = (text: string) => createHash("md5").update(text).digest("hex");

// A row holds a title, the parameters, the signed text up to `key=K`, and what is sent where
// sorting changes it. In the third row a1 comes before a, because "1" (0x31) sorts below the "="
// (0x3D) that ends the shorter name.
test.each<[string, Params, string, Params?]>([
  [
    "names in order, the key behind them",
    { random: 3, merchantCode: "M", appId: "A" },
    "appId=A&merchantCode=M&random=3&",
  ],
  ["empty entries neither signed nor sent", { a: null, b: "", c: 0, d: false, e: "0" }, "c=0&d=false&e=0&"],
  [
    "whole texts compared, by code unit",
    { a: 1, a1: 2, goodsId: 3, goods: 4, Z: 5 },
    "Z=5&a1=2&a=1&goods=4&goodsId=3&",
  ],
  ["a list by value, and sent in that order", { ids: [30, 1, 2] }, "ids=1,2,30&", { ids: [1, 2, 30] }],
  ["texts by code unit", { ids: ["b", "B", "a"] }, "ids=B,a,b&", { ids: ["B", "a", "b"] }],
  ["an empty list", { ids: [] }, "ids=&"],
  [
    "records in their order, lists inside them",
    { goods: [{ n: 2, l: [2, 1] }, { n: 1 }] },
    "goods={n: 2, l: [2, 1]},{n: 1}&",
  ],
  [
    "a number longer than a double, digit for digit",
    { id: Digits.of("12345678901234567890") },
    "id=12345678901234567890&",
  ],
  ["Chinese text", { name: "海风" }, "name=海风&"],
])("parameter sign: %s", (_, params, signed, sent = params) => {
  const out = wrapParams({ key: "K", ...params });
  expect(out).toEqual({
    ...Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== null && value !== "")),
    sign: md5(`${signed}key=K`),
  });
  // `toEqual` ignores the order of names, so the place of the sign needs its own check.
  expect(Object.keys(out).at(-1)).toBe("sign");
});

test("a request without a key goes unsigned, one that cannot be signed does not go", () => {
  expect(wrapParams({ key: "", a: 1, b: null })).toEqual({ a: 1 });
  expect(() => wrapParams({ key: 5, a: 1 })).toThrow();
  expect(() => wrapParams({ key: "K", a: [1, "2"] })).toThrow();
});

test("a catering request is signed over id, time, key and body", () => {
  const headers = cateringHeaders({ clientId: "C", clientKey: "S" }, '{"page":1}');
  expect(headers["client-sign"]).toBe(md5(`C${headers["client-time"]}S{"page":1}`));
  expect(Math.abs(Date.now() - Number(headers["client-time"]))).toBeLessThan(1000);
});

// Here null is signed as a word, while an empty text drops out. The "&" depends on a name's place
// alone: with z empty, a still gets one, since it is not the last name.
test.each<[Params, string]>([
  [{ b: 2, a: "x" }, "a=x&b=2K"],
  [{ a: "x", b: "", c: null }, "a=x&c=nullK"],
  [{ a: "x", z: "" }, "a=x&K"],
])("gateway sign of %o", (params, signed) => {
  expect(gatewaySign(params, "K")).toBe(md5(signed));
});
