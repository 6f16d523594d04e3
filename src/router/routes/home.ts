import { Path, type StoreParams, type WebParams } from "#/router/path";

/** A sales channel: 2 美团外卖, 3 饿了么, 4 美团团购, 5 抖音团购. */
export interface ChannelParams {
  channelType: string;
  title: string;
}

/** The homes, the workbench and the web pages. */
export const home = {
  home: new Path("/home"),
  homeMain: new Path<{ index?: number }>("/homeMain"),
  cateringHomeMain: new Path<Partial<WebParams>>("/cateringHomeMain"),
  assistant: new Path("/assistant"),
  /** Both editors close with true when they have saved. */
  homeEditPage: new Path<object, boolean>("/homeEditPage"),
  homeApplySetPage: new Path<StoreParams, boolean>("/homeApplySetPage"),
  goodsStatisticsSalesPage: new Path<StoreParams>("/goodsStatisticsSalesPage"),
  cateringWebPage: new Path<WebParams>("/cateringWebPage"),
  orderH5: new Path<StoreParams>("/orderH5"),
  otherDatePage: new Path<object, { startTime: string; endTime: string }>("/otherDatePage"),
  storeAuthWebPage: new Path<WebParams>("/storeAuthWebPage"),
  assetsWebPage: new Path<WebParams>("/assetsWebPage"),
  tikTokPoiBindPage: new Path<{ merchantCode?: string | null }>("/tikTokPoiBindPage"),
  takeawayStoreManagerPage: new Path<ChannelParams>("/takeawayStoreManagerPage"),
  /** Only a tab of the main shell. */
  workbench: new Path("/workbench"),
};
