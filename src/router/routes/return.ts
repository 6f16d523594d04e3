import { Path, type StoreParams } from "#/router/path";

/** Purchase returns. */
export const purchaseReturn = {
  returnGoodsPage: new Path<StoreParams>("/returnGoodsPage"),
};
