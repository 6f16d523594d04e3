import { onSessionEnd } from "#/global";
import type { ReturnGoodsWrap } from "#/model/return/return_goods_wrap";
import { GoodsCart } from "#/services/stock/goods_cart";
import { tidy } from "#/utils/num_util";

class ReturnCart extends GoodsCart<ReturnGoodsWrap> {
  /** The store whose goods are returned; null means the signed-in merchant. */
  merchantCode: string | null = null;

  begin(merchantCode: string | null, lines: readonly ReturnGoodsWrap[]) {
    this.merchantCode = merchantCode;
    this.setNewGoodsList(lines);
    this.keep();
  }

  override snapshot() {
    const { merchantCode } = this;
    const putBack = super.snapshot();
    return () => {
      putBack();
      this.merchantCode = merchantCode;
    };
  }
}

/** The lines of the return that is being made, while the user moves between its pages. Amounts are not cut. */
export const returnCart = new ReturnCart({
  barcode: (line) => line.goods.goodsBarcode,
  count: "stock",
  amount: "amount",
  price(line) {
    line.amount = tidy(line.stock * line.goods.goodsCostPrice);
  },
  entered: (line) => line.remark,
  order: "added",
});

onSessionEnd(() => returnCart.begin(null, []));
