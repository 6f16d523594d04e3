import type { Brand } from "#/model/goods/brand_list_resp";
import type { Unit } from "#/model/goods/unit_list_resp";
import type { Id } from "#/model/record";
import { Path, type StoreParams } from "#/router/path";

/** The shop's goods. */
export const goods = {
  /** These two close with what was tapped. */
  brandSelectedPage: new Path<object, Brand>("/brandSelectedPage"),
  unitSelectedPage: new Path<object, Unit>("/unitSelectedPage"),
  brandManagerPage: new Path<StoreParams>("/brandManagerPage"),
  unitManagerPage: new Path<StoreParams>("/unitManagerPage"),
  goodsManagerPage: new Path<StoreParams>("/goodsManagerPage"),
  goodsAddPage: new Path<StoreParams>("/goodsAddPage"),
  /** Closes with true when the goods were saved. */
  goodsEditPage: new Path<StoreParams & { goodsId: Id }, true>("/goodsEditPage"),
  /** Tapping a result opens its edit form or, when opened from the stock list, its stock details. */
  goodsSearchPage: new Path<StoreParams & { barcode?: string; source?: "GOODS" | "INVENTORY" }>("/goodsSearchPage"),
  goodsStockSearchPage: new Path<StoreParams>("/goodsStockSearchPage"),
};
