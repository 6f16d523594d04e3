import { openReply } from "#/model/base_resp";
import { id, int, list, or, part, real, realOf, record, sparse, text } from "#/model/record";
import { shopGoods } from "./goods_list_resp";
import { GoodsPackage } from "./goods_query_resp";

/** The goods fields under the names that the stocktaking and transfer endpoints use. */
export const stockGoods = {
  goodsId: id,
  goodsCategoryId: id,
  goodsCategoryName: text,
  goodsUnitId: id,
  goodsUnitName: text,
  goodsBrandId: id,
  goodsBrandName: text,
  goodsCode: text,
  goodsBarcode: text,
  goodsName: text,
  stock: or(realOf, 0),
};

/** The book stock of goods that are being counted. */
export class InventoryGoodsMsg extends record(stockGoods) {}
export class InventoryGoodsMsgResp extends openReply({ result: list(part(() => InventoryGoodsMsg)) }) {}

/** The goods of a check task that a code stands for. */
export class InventoryGoods extends record({
  ...stockGoods,
  goodsSpecInfo: text,
  packageResponseList: sparse(list(part(() => GoodsPackage))),
  inventoryStock: or(real, 0),
}) {}
export class InventoryGoodsResp extends openReply({ result: part(() => InventoryGoods) }) {}

/** Any goods of a store that a code stands for. */
export class FastInventoryGoods extends record({
  ...shopGoods,
  goodsSpecInfo: text,
  goodsPrice: real,
  goodsCostPrice: real,
  goodsStatus: int,
  stock: real,
  packageGoodsInfo: sparse(list(part(() => GoodsPackage))),
  inventoryStock: or(real, 0),
}) {}
export class FastInventoryGoodsResp extends openReply({ result: part(() => FastInventoryGoods) }) {}
