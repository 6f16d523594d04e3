import { openReply } from "#/model/base_resp";
import { part } from "#/model/record";
import { ShopOrderTakeout } from "./shop_order_takeout";

/** The reply to a query for one mall order. */
export class ShopOrderDetailsResp extends openReply({ result: part(() => ShopOrderTakeout) }) {}
