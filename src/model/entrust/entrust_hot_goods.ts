import { openReply } from "#/model/base_resp";
import { list, part, real, record, text, textOf } from "#/model/record";

/** What the best-selling goods are ranked by. */
export type HotGoodsOrder = "quantity" | "price";

export class EntrustHotGoods extends record({ goodsId: textOf, goodsName: text, sumQuantity: real, sumPrice: real }) {}

export class EntrustHotGoodsResp extends openReply({ result: list(part(() => EntrustHotGoods)) }) {}
