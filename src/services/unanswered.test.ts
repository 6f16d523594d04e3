// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { signInAs } from "#/testing/sign_in";
import { forget, recall, remember } from "./unanswered";

beforeEach(() => {
  vi.useFakeTimers();
  signInAs();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const subjects = async () => (await recall("refund")).map(({ subject }) => subject);
const DAY = 24 * 60 * 60 * 1000;

test("an entry outlives the sign-out, is its merchant's alone, and goes once it is settled in any window", async () => {
  const entry = await remember("refund", "N1", { amount: 7 }, "R1");
  signInAs({ retail: { merchantCode: "S2" } });
  expect(await subjects()).toEqual([]);
  signInAs();
  expect(await recall("refund", "N1")).toEqual([entry]);
  expect(await recall("refund", "N2")).toEqual([]);
  localStorage.clear(); // another window has settled it
  expect(await subjects()).toEqual([]);
});

test("a full storage stops nothing: the entry lasts as long as the app", async () => {
  const setItem = () => {
    throw new DOMException("full", "QuotaExceededError");
  };
  vi.stubGlobal("localStorage", { setItem, removeItem() {} });
  const entry = await remember("refund", "N1", null);
  signInAs();
  expect(await subjects()).toEqual(["N1"]);
  await forget(entry);
  expect(await subjects()).toEqual([]);
});

test("an entry ends after three days, also if the clock is set back; a damaged one costs nothing", async () => {
  await remember("refund", "N1", null);
  localStorage.setItem("unanswered 1", "{");
  vi.setSystemTime(Date.now() - 365 * DAY);
  expect(await subjects()).toEqual(["N1"]);
  for (const known of [["N1"], []]) {
    vi.setSystemTime(Date.now() + 2 * DAY);
    expect(await subjects()).toEqual(known);
  }
  expect(localStorage).toHaveLength(0);
});
