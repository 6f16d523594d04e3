import type { Goods } from "#/model/goods/goods_list_resp";
import type { Id } from "#/model/record";

/** A line of a return that is being made. */
export interface ReturnGoodsWrap {
  /** Its `stock` is how much may be returned, and its cost price is the return price. */
  goods: Goods;
  /** The count that is returned. */
  stock: number;
  amount: number;
  remark: string;
  /** The line of the stock-in document that it returns. */
  relationStockInId: Id;
}
