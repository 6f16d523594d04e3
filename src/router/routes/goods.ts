import { Path, type StoreParams } from "../path";

/** The shop's goods. */
export const goods = {
  brandSelectedPage: new Path("/brandSelectedPage"),
  brandManagerPage: new Path("/brandManagerPage"),
  unitSelectedPage: new Path("/unitSelectedPage"),
  unitManagerPage: new Path("/unitManagerPage"),
  goodsManagerPage: new Path<StoreParams>("/goodsManagerPage"),
  goodsAddPage: new Path("/goodsAddPage"),
  goodsEditPage: new Path<StoreParams>("/goodsEditPage"),
  goodsSearchPage: new Path<StoreParams>("/goodsSearchPage"),
  goodsStockSearchPage: new Path<StoreParams>("/goodsStockSearchPage"),
};
