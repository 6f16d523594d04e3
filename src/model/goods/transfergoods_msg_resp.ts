import { openReply } from "#/model/base_resp";
import { int, list, or, part, real, realOf, record } from "#/model/record";
import { stockGoods } from "./inventory_goods_resp";

/** Goods that can go from one store to another, with the stock of both. */
export class TransferGoods extends record({
  ...stockGoods,
  packageFactor: real,
  goodsStatus: int,
  goodsPrice: real,
  goodsCostPrice: real,
  /** What the receiving store has left; `stock` is the sending store's. */
  askStock: or(realOf, 0),
  stockInCnt: real,
  stockInPrice: real,
}) {}

export class TransferGoodsMsgResp extends openReply({ result: list(part(() => TransferGoods)) }) {}
