import { openReply } from "#/model/base_resp";
import { int, list, orBlank, part, record, text } from "#/model/record";
import { ShopOrderTakeout } from "./shop_order_takeout";

export class ShopOrderTakeoutResp extends record({ orderDetails: list(part(() => ShopOrderTakeout)) }) {}
/** One page of the mall's orders. */
export class ShopOrderListResp extends openReply({ result: orBlank(part(() => ShopOrderTakeoutResp)) }) {}

/** A delivery channel that an order can be handed to. */
export class ShopTakeoutBindDelivery extends record({
  deliveryType: int,
  /** Its code, such as "MTPS". */
  deliveryId: text,
}) {}
export class BindDeliveryResp extends openReply({ result: orBlank(list(part(() => ShopTakeoutBindDelivery))) }) {}
