import { successFlagReply } from "#/model/base_resp";
import { int, list, or, part, real, realOf, sparse, text, wholeRecord } from "#/model/record";

/** A line of a micro-shop's bill. */
export class WeShopGoods extends wholeRecord({
  sourcebillno: text,
  plucode: text,
  barcode: text,
  pluname: text,
  specdesc: text,
  unit: text,
  sendcount: or(realOf, 0),
  price: or(realOf, 0),
  total: or(realOf, 0),
  addcount: or(realOf, 0),
  isctrlrtn: int,
  jysalPrice: real,
}) {
  /** Its place in the bill, which tells lines with one barcode apart. Never sent. */
  position = 0;
  /** sendcount × price, which the bill's own total need not be. Never sent. */
  subtotal = 0;
}

/** A stock bill that the micro-shop system has sent to a store. */
export class WeShopRecord extends wholeRecord({
  billno: text,
  orgcode: text,
  orgname: text,
  stoDate: text,
  address: text,
  linkman: text,
  lkmtel: text,
  zdy: text,
  mobile: text,
  goodsStatus: int,
  inoutStatus: int,
  goods: sparse(list(part(() => WeShopGoods))),
  superMerchantCode: text,
  merchantCode: text,
}) {
  // If a status is absent, or neither 0 nor 1, both its "awaits" and its "is" getter are false.
  get awaitsSync() {
    return this.goodsStatus === 0;
  }
  get awaitsStockIn() {
    return this.inoutStatus === 0;
  }
  get isSynchronised() {
    return this.goodsStatus === 1;
  }
  get isStockedIn() {
    return this.inoutStatus === 1;
  }
}

export class WeShopRecordListResp extends successFlagReply({ result: list(part(() => WeShopRecord)) }) {}
