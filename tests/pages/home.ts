import { HEAD_OFFICE, SHOP } from "../journey";
import type { Tour } from "./visit";

const web = { url: "/backend/pages/help", title: "帮助中心" };

export default [
  {
    account: HEAD_OFFICE,
    visits: [
      ["/homeMain"],
      ["/workbench"],
      ["/setting"],
      ["/goodsStatisticsSalesPage"],
      ["/otherDatePage"],
      ["/cateringHomeMain", web],
      ["/cateringWebPage", web],
      ["/orderH5"],
      ["/storeAuthWebPage", web],
      ["/assetsWebPage", web],
      ["/takeawayStoreManagerPage", { channelType: "2", title: "美团外卖" }],
      ["/tikTokPoiBindPage", { merchantCode: "S001" }],
    ],
  },
  { account: SHOP, visits: [["/home"], ["/homeEditPage"], ["/homeApplySetPage"], ["/assistant"]] },
] satisfies Tour[];
