import { cents, fromCents, sumOf } from "#/utils/money";
import { goodsOf } from "./goods";
import { membersIn } from "./members";
import { noteRefund, type Order, setMember, settle } from "./order_record";

type Line = [name: string, unit: string, price: number, count: number, discount?: number];

interface Sample {
  lines: Line[];
  /** As the catering backend numbers them. */
  payType: number;
  /** On the whole order. */
  discount?: number;
  isRefunded?: boolean;
  /** The shop's first member bought it. */
  isRegular?: boolean;
}

const TEA: Line = ["一叶冷泡乌龙茶 500ml", "瓶", 5, 2];
const CAKE: Line = ["阿嬷家凤梨酥 8枚", "盒", 25.8, 1];
const MILK: Line = ["海屿牧场鲜牛奶 950ml", "盒", 16.9, 2];

const SAMPLES: Sample[] = [
  {
    lines: [["阿嬷家馅饼 绿豆味 6枚", "盒", 18, 3, 4], ["漳州香蕉", "kg", 7.96, 1.25], TEA],
    payType: 0,
    isRegular: true,
  },
  { lines: [CAKE, MILK], payType: 1, discount: 5 },
  { lines: [MILK], payType: 0, isRefunded: true },
  { lines: [TEA], payType: 4 },
  { lines: [CAKE, TEA], payType: 3 },
];

/** Turns the newest sales of a shop's day into one of each kind that is refunded in a way of its own. */
export function makeSamples(orders: Order[]) {
  SAMPLES.forEach(({ lines, payType, discount, isRefunded, isRegular }, i) => {
    const order = orders[i]!;
    const pattern = order.order_goods[0]!;
    const goods = goodsOf(order.merchant_code);
    order.order_goods = lines.map(([goods_name, goods_unit, price, goods_cnt, off], at) => {
      const amount = fromCents(cents(price * goods_cnt) - cents(off));
      return {
        ...pattern,
        order_goods_id: at + 1,
        goods_id: goods.find(({ goodsName }) => goodsName === goods_name)?.goodsId ?? 9000 + cents(price),
        sku_name: "",
        goods_name,
        goods_img: "",
        goods_unit,
        goods_cnt,
        goods_original_price: price,
        goods_price: price,
        goods_total_amt: amount,
        goods_receipt_amt: amount,
        goods_spec: [],
        goods_attr: [],
        goods_plus: [],
        goods_meal: [],
        refund_cnt: 0,
        refund_amt: 0,
      };
    });
    order.goods_cnt = sumOf(order.order_goods, (line) => line.goods_cnt);
    order.order_amt = sumOf(order.order_goods, (line) => line.goods_total_amt);
    order.order_merchant.refund_amt = 0;
    order.order_refund_status = 0;
    if (isRegular) setMember(order, membersIn([order.merchant_code])[0]!);
    const { pay_time } = order;
    settle(order, payType, discount);
    order.pay_time = pay_time;
    if (isRefunded) noteRefund(order, order.order_goods, order.pay_amt);
  });
}
