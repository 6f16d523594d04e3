import type { Page } from "@playwright/test";
import { enterCode, HEAD_OFFICE, openPage, SHOP, tap } from "../journey";
import type { Tour } from "./visit";

/** The form opens behind the scanner. */
async function scanNewGoods(page: Page) {
  await openPage(page, "/goodsAddPage");
  await enterCode(page, "6924100123459");
}

export default [
  {
    account: SHOP,
    visits: [
      ["/goodsManagerPage"],
      // Its cost has four decimals.
      ["/goodsEditPage", (page) => tap(page, /鹭江饮用天然水 1\.5L/)],
      ["/goodsAddPage", scanNewGoods],
      ["/goodsSearchPage", { source: "GOODS" }],
      ["/goodsStockSearchPage", { barcode: "海屿牧场" }],
    ],
  },
  {
    account: HEAD_OFFICE,
    visits: [["/brandSelectedPage"], ["/brandManagerPage"], ["/unitSelectedPage"], ["/unitManagerPage"]],
  },
] satisfies Tour[];
