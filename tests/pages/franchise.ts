import { HEAD_OFFICE, tap, top } from "../journey";
import type { Tour } from "./visit";

export default [
  {
    account: HEAD_OFFICE,
    visits: [
      ["/franchiseListPage"],
      ["/franchiseDetailPage", (page) => top(page).getByText("待支付").click()],
      ["/franchiseQRCodePayPage", (page) => tap(page, "去支付")],
      ["/franchisePaySuccessPage", { amount: "123980.03" }],
      ["/franchiseCreatePage"],
    ],
  },
] satisfies Tour[];
