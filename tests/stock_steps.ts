import type { Page } from "@playwright/test";
import { settled, tap, top } from "./journey";

// What the journeys of the stock documents share.

export const rows = (page: Page) => top(page).getByRole("article");

/** Presses a button and agrees to its question. */
export async function agree(page: Page, name: string) {
  await tap(page, name);
  await page.getByRole("dialog").getByRole("button", { name: "确认" }).click();
  await settled(page);
}
