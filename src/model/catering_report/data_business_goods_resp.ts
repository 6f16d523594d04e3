import { cateringReply } from "#/model/base_resp";
import { list, part, real, record, text } from "#/model/record";

/** A dish or a category in a ranking. */
export class GoodsTop extends record({ name: text, cnt: real, amt: real }) {}

const ranking = list(part(() => GoodsTop));

/** Three rankings, each with the best first. */
export class DataGoods extends record({
  refund_goods_top: ranking,
  sale_category_top: ranking,
  sale_goods_top: ranking,
}) {}

export class DataBusinessGoods extends cateringReply({ data: part(() => DataGoods) }) {}

export type GoodsRankingType = "goods" | "category" | "refund";
