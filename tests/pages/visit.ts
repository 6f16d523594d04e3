import type { Page } from "@playwright/test";
import { button, tap } from "../journey";

/**
 * A page and the way to it. Without a way it is opened by its path, with nothing; with an object, by its path with these parameters
 * (plain values only). A function goes there by taps, from wherever the visit before has left the app.
 */
export type Visit = [path: string, way?: object | ((page: Page) => Promise<unknown>)];

/**
 * Visits by one account, in one session. Each feature lists its tours in a file of its own beside this one, and every_page.spec.ts
 * walks them:
 *
 *     export default [{ account: SHOP, visits: [["/goodsManagerPage"], ["/goodsAddPage", (page) => tap(page, "新建商品")]] }] satisfies Tour[];
 */
export interface Tour {
  account: string;
  visits: Visit[];
}

export const tapFirst = (name: string | RegExp) => (page: Page) => button(page, name).first().click();

/** Leaves the page of the visit before, then taps. */
export const backTo = (name: string | RegExp) => async (page: Page) => {
  await tap(page, "返回");
  await tapFirst(name)(page);
};
