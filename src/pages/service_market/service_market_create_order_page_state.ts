/*
 * Holds the count and payment choice of a new order, derives its total and starts the chain of
 * requests that ends in a payment link.
 */
import { passes } from "#/common/form";
import type { ServiceGoodsList } from "#/model/service_market/service_goods";
import { PayGoods } from "#/model/service_market/service_order";
import { cents, fromCents } from "#/utils/money";
import { Observed } from "#/utils/observed";
import { orderForLink } from "./service_market_presenter";

export type PayType = "qrcode" | "wechat" | "aliPay";

export class ServiceOrderState extends Observed {
  count = 1;
  payType: PayType = "qrcode";

  constructor(private readonly goods: ServiceGoodsList) {
    super();
  }

  get totalAmt() {
    const price = this.goods.salePrice;
    // Going through whole cents removes floating-point remains: 19.9 * 3 is 59.699999999999996,
    // but the total becomes 59.7. A missing price gives null, not 0.
    return price === null ? null : fromCents(cents(price * this.count));
  }

  /** The payment link of a new order, or null. The gateway takes payment by QR code only. */
  async submit() {
    if (!passes([this.payType !== "qrcode" && "暂不支持此支付方式，请选择二维码支付"])) return null;
    const { id, goodsType } = this.goods;
    return orderForLink(new PayGoods({ type: goodsType, totalAmt: this.totalAmt, goodsQty: this.count, goodsId: id }));
  }
}
