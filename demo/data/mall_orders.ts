import { formatDate } from "#/utils/date_util";
import type { Store } from "./accounts";
import { orderNow } from "./made_orders";

/** How orders of the online mall reach their customers, in turn: delivered by the store, fetched, by courier, by the platform. */
const DELIVERIES = [0, 1, 2, 5];
const PAY_TYPES = ["WXPAY", "ALIPAY", "MPAY"];

const orders = new Map<string, ReturnType<typeof makeMallOrder>>();
export const findMallOrder = (orderNo: string) => orders.get(orderNo);

/** A customer orders in the store's mall. */
export function newMallOrder(store: Store) {
  const order = makeMallOrder(store, orders.size);
  orders.set(order.orderNo, order);
  return order;
}

function makeMallOrder(store: Store, i: number) {
  const { order_no, order_goods, order_amt, order_delivery } = orderNow(store, "delivered", 4);
  const deliveryType = DELIVERIES[i % DELIVERIES.length]!;
  const isFetched = deliveryType === 1;
  const now = new Date();
  const cents = Math.round(order_amt * 100);
  const packageFee = 200;
  const deliveryFee = isFetched ? 0 : 500;
  const coupon = cents > 3000 ? 300 : 0;
  const total = cents + packageFee + deliveryFee;
  return {
    merchantCode: store.merchantCode,
    orderNo: order_no,
    deliveryType,
    orderType: 4,
    createTime: formatDate(now, "yyyyMMddHHmmss"),
    expectTime: formatDate(new Date(now.getTime() + 45 * 60_000), "yyyy-MM-dd HH:mm"),
    goodsList: order_goods.map(({ order_goods_id, goods_id, goods_name, goods_cnt, goods_price }) => ({
      goodsId: goods_id,
      goodsOrderId: order_goods_id,
      goodsName: goods_name,
      goodsQuantity: goods_cnt,
      goodsPrice: goods_price,
    })),
    packageFee: packageFee / 100,
    deliveryFeeAmount: deliveryFee / 100,
    totalAmount: total / 100,
    couponTotalAmount: coupon / 100,
    activityTotalAmount: 0,
    mermberTotalAmount: 0,
    otherTotalAmount: 0,
    discountAmount: coupon / 100,
    refundAmount: 0,
    receiptAmount: (total - coupon) / 100,
    payType: PAY_TYPES[i % PAY_TYPES.length]!,
    payStatus: 1,
    orderRemark: i % 2 ? "" : "少放辣，谢谢",
    receiveName: order_delivery?.receive_name,
    receiveTel: order_delivery?.receive_tel,
    receiveAddress: isFetched ? store.address : order_delivery?.receive_address,
    fetchCode: isFetched ? String(1000 + i) : undefined,
    pickupCode: deliveryType === 2 ? 100 + i : undefined,
  };
}
