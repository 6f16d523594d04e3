import { Envelope, envelope } from "#/model/base_resp";
import { part, record } from "#/model/record";
import { ShopOrderTakeout } from "./shop_order_takeout";

/** The reply to a query for one mall order. */
export class ShopOrderDetailsResp extends record({ ...envelope, result: part(() => ShopOrderTakeout) }, Envelope) {}
