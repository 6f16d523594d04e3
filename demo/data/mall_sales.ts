/*
 * Turns mall orders into `Order` records on each call and stores nothing. `mallSalesOf` picks the
 * orders by store and day, `orderOf` fills in the head of each, and `lineOf` converts its lines,
 * looking up in the store's menu what a mall line lacks.
 */
import { formatDate } from "#/utils/date_util";
import { sumOf } from "#/utils/money";
import { STORES } from "./accounts";
import { partsOf } from "./made_orders";
import { DELIVERY, type MallLine, type MallOrder, mallOrdersOf } from "./mall_orders";
import { firstMenuOf } from "./menu";
import { blankOrder, type Order, type OrderLine } from "./order_record";

// The mall keeps its own orders. The figures, the funds and the bills read them in the form of all other orders.

function lineOf(line: MallLine, merchantCode: string): OrderLine {
  // Matched by name, not by id. A line whose name is not on the menu keeps its own `goodsId` and
  // gets category 0 and no meal parts.
  const dish = firstMenuOf(merchantCode).dishes.find(({ goods_name }) => goods_name === line.goodsName);
  const category = dish?.goods_category[0];
  // `surplusQuantity` counts what is left after refunds. With 3 bought, 1 left and 30 received, 2
  // are refunded and `refund_amt` is 30 * 2 / 3 = 20.
  const refund_cnt = line.goodsQuantity - line.surplusQuantity;
  return {
    order_goods_id: line.goodsOrderId,
    goods_id: dish?.goods_id ?? line.goodsId,
    sku_id: null,
    goods_name: line.goodsName,
    sku_name: "",
    goods_img: "",
    goods_cnt: line.goodsQuantity,
    goods_original_price: line.goodsPrice,
    goods_price: line.goodsSellPrice,
    goods_pack_amt: 0,
    goods_total_amt: line.totalAmount,
    goods_receipt_amt: line.receiptAmount,
    goods_spec_type: dish?.goods_spec_type ?? 0,
    goods_unit: "份",
    goods_spec: [],
    goods_attr: [],
    goods_plus: [],
    goods_meal: dish ? partsOf(dish) : [],
    goods_pack_status: 0,
    goods_remark: "",
    refund_cnt,
    refund_amt: (line.receiptAmount * refund_cnt) / line.goodsQuantity,
    goods_cate: { goods_cate_id: category?.category_id ?? 0, goods_cate_name: category?.category_name ?? "" },
  };
}

/**
 * The blank order is spread first, so the mall's values below replace its defaults. The refund
 * status becomes 1 only when no line has anything left; a partly refunded order stays at 0.
 */
function orderOf(order: MallOrder): Order {
  const store = Object.values(STORES).find(({ merchantCode }) => merchantCode === order.merchantCode)!;
  // "20250309174205" becomes "2025-03-09 17:42:05".
  const time = order.createTime.replace(/(....)(..)(..)(..)(..)(..)/, "$1-$2-$3 $4:$5:$6");
  // Without a fetch code the empty string spreads to nothing, so `order_fetch` is not overridden.
  const { fetchCode = "", receiveName, receiveTel } = order;
  return {
    ...blankOrder(store, { employee_id: 0, employee_name: store.contactName }, order.orderNo, order.totalAmount, time),
    order_type: 1,
    order_type_biz: order.deliveryType === DELIVERY.pickup ? 2 : 0,
    order_source: 3,
    order_channel: 1,
    order_status: 2,
    order_refund_status: order.goodsList.some((line) => line.surplusQuantity > 0) ? 0 : 1,
    goods_cnt: sumOf(order.goodsList, (line) => line.goodsQuantity),
    pay_amt: order.receiptAmount,
    pay_type: order.payType === "ALIPAY" ? 1 : 0,
    pay_status: order.payStatus,
    pay_time: time,
    order_discount: { discount_amt: order.discountAmount, un_discount_amt: 0 },
    order_merchant: { receipt_amt: order.receiptAmount, refund_amt: order.refundAmount, merchant_remark: null },
    order_user: { user_name: receiveName, user_tel: receiveTel },
    ...(fetchCode && {
      order_fetch: { fetch_code: fetchCode, fetch_shop_name: receiveName, fetch_shop_phone: receiveTel, pack_amt: 0 },
    }),
    order_goods: order.goodsList.map((line) => lineOf(line, store.merchantCode)),
  };
}

/** The mall orders of some stores, the newest first: those of one day, or all. */
export function mallSalesOf(merchantCodes: string[], day?: Date): Order[] {
  // `createTime` starts with the day's digits, so a prefix is enough; the empty one matches every
  // order.
  const prefix = day ? formatDate(day, "yyyyMMdd") : "";
  return mallOrdersOf(merchantCodes)
    .filter(({ createTime }) => createTime.startsWith(prefix))
    .map(orderOf);
}
