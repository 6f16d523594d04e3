import { STORE_CONFIGS } from "../../data/store_config";
import type { PanelFeature } from "../feature";

export default {
  events: {
    /** When guests pay is set in the platform's back office; the app only follows. */
    "切换先付/后付": ({ store }) => {
      const { base } = STORE_CONFIGS.get(store.merchantCode)!.table_config;
      base.table_business_type = base.table_business_type === 1 ? 0 : 1;
      return `${store.merchantName}已改为${base.table_business_type === 1 ? "先付后吃" : "先吃后付"}`;
    },
  },
} satisfies PanelFeature;
