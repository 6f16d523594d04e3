import { STORE, top } from "../journey";
import type { Tour } from "./visit";

export default [
  {
    account: STORE,
    visits: [
      ["/storeSetupPage"],
      ["/businessStatusSettingPage"],
      ["/dineinSetupPage"],
      ["/takeawaySettingPage"],
      ["/pickupSettingPage"],
      ["/printerSetting"],
      ["/bluetoothPrinterSetting"],
      ["/shiftsManagerPage", { startTime: "2026-01-01 09:30:00" }],
      ["/shiftsRecordsPage"],
      ["/shiftsDetailsPage", (page) => top(page).getByRole("article").nth(1).click()],
    ],
  },
] satisfies Tour[];
