import type { Page } from "@playwright/test";
import { STORE, top } from "../journey";
import type { Tour } from "./visit";

const firstOrder = (page: Page) => top(page).getByRole("article").first().getByRole("heading").click();

export default [
  {
    account: STORE,
    visits: [
      ["orderManagerPage"],
      ["cashierOrderDetailsPage", firstOrder],
      ["cateringOrderListPage"],
      ["/takeoutOrderPage"],
      ["takeoutOrderDetailsPage", firstOrder],
      ["orderSearchPage"],
    ],
  },
] satisfies Tour[];
