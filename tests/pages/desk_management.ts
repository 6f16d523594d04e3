import { STORE, top } from "../journey";
import type { Tour } from "./visit";

export default [
  {
    account: STORE,
    visits: [
      ["/deskManagementPage"],
      ["areaManagePage"],
      ["/batchAddTablePage"],
      ["/addTablePage"],
      ["tableManagePage"],
      ["/addTablePage", (page) => top(page).getByRole("button", { name: /人桌$/ }).first().click()],
    ],
  },
] satisfies Tour[];
