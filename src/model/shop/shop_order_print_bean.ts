import type { ShopOrderGoods } from "./shop_order_takeout";

/** What a ticket of a mall order says. An amount that the order lacks is null. */
export interface ShopOrderPrintBean {
  /** "商家联" or "顾客联". */
  copyLabel: string;
  /** 0: a ticket, 1: printed again, 2: a refund's voucher. */
  printType: number;
  reprintLabel: string;
  title: string;
  expectTime: string;
  pickupCode: number | null;
  createTime: string;
  orderRemark: string;
  goodsList: ShopOrderGoods[];
  refundGoodsList: ShopOrderGoods[];
  packageFee: number | null;
  deliveryFeeAmount: number | null;
  memberTotalAmount: number | null;
  otherTotalAmount: number | null;
  couponTotalAmount: number | null;
  activityTotalAmount: number | null;
  totalAmount: number | null;
  receiptAmount: number | null;
  payType: string;
  receiveName: string;
  receiveTel: string;
  receiveAddress: string;
  orderNo: string;
  deliveryType: number | null;
  fetchCode: string;
  refundAmount: number | null;
}
