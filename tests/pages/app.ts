import { STORE } from "../journey";
import type { Tour } from "./visit";

export default [
  {
    account: STORE,
    visits: [
      ["/updatePassword"],
      ["/result", { result: true, resultTitle: "收款结果", resultTip: "收款成功" }],
      ["/scanPage"],
      ["/calendarPicker"],
      ["/timePicker"],
      ["/deviceManagementPage"],
      ["/addPrinterPage"],
      ["/login"],
      ["/cateringLogin"],
    ],
  },
] satisfies Tour[];
