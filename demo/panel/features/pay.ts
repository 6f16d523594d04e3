import { ENDINGS, newPayCode } from "../../data/pay_codes";
import type { PanelFeature } from "../feature";

export default {
  codes: {
    付款码: () => [
      ...Object.entries(ENDINGS).map(([ending, note]) => ({ code: newPayCode("13", ending), note: `微信：${note}` })),
      { code: newPayCode("28", "01"), note: "支付宝" },
      { code: newPayCode("62", "01"), note: "云闪付" },
    ],
  },
} satisfies PanelFeature;
