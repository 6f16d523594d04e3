import type { Page } from "@playwright/test";
import { HEAD_OFFICE, STORE, tap, top } from "../journey";
import type { Tour } from "./visit";

const first = (page: Page) => top(page).getByRole("article").first().click();

export default [
  {
    account: STORE,
    visits: [
      ["/propertyPage"],
      ["/balancePage", (page) => tap(page, /资金账户/)],
      ["/withdrawalPage", (page) => tap(page, "提现")],
      ["/bindingCardPage", (page) => tap(page, /招商银行/)],
      ["/calendar"],
      ["/calendarPage"],
      ["/sectionGridView"],
    ],
  },
  {
    account: HEAD_OFFICE,
    visits: [
      ["/withdrawalRecordPage"],
      ["/withdrawalRecordDetailsPage", first],
      ["/settlementRecordPage"],
      ["/settlementRecordDetailsPage", first],
      ["/account"],
      ["/accountDetail", first],
    ],
  },
] satisfies Tour[];
