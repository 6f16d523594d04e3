import { dateOf, formatDate } from "#/utils/date_util";
import { type Palette, servicePicture } from "../pictures";
import { ACCOUNTS } from "./accounts";
import { timeAgo } from "./stock";

const service = (
  id: number,
  goods_name: string,
  sale_price: number,
  pay_type: number,
  palette: Palette,
  goods_intro: string,
) => ({
  id,
  goods_name,
  sale_price,
  pay_type,
  goods_intro,
  valid_days: 365,
  service_type: 1,
  status: 1,
  goods_picture: servicePicture(palette, id),
  goods_intro_pics: [servicePicture(palette, id), servicePicture("yellow", id + 1)].join(","),
  goods_detail_pics: servicePicture(palette, id + 2),
  channel_flag: null,
});

/** pay_type 3 is bought in the app, 4 through the merchant's service provider. */
export const SERVICES = [
  service(
    1001,
    "电子发票",
    1580,
    3,
    "blue",
    "<p><b>顾客扫小票上的二维码，自己开票。</b></p><p>发票发到顾客的邮箱，不用排队，也不用买发票纸。一年内不限张数。</p>",
  ),
  service(1002, "连锁供应链版", 6800, 4, "green", "<p>总仓、中转仓和门店共用一套库存，由服务商上门开通。</p>"),
  service(1003, "会员短信包（200条）", 19.9, 3, "orange", "<p>充值、消费和生日提醒，自动发给会员。</p>"),
];
type Service = (typeof SERVICES)[number];

export interface ServiceOrder {
  orderNo: string;
  /** The number under which it is paid. */
  tradeNo: string;
  merchantCode: string;
  goods: Service;
  count: number;
  amount: number;
  time: Date;
  isPaid: boolean;
}

/** The newest first. */
const orders: ServiceOrder[] = [];

export function addServiceOrder(merchantCode: string, goods: Service, count: number, time = new Date()) {
  const number = `${formatDate(time, "yyyyMMddHHmmss")}${String(orders.length + 1).padStart(4, "0")}`;
  const amount = (Math.round(goods.sale_price * 100) * count) / 100;
  const order: ServiceOrder = {
    orderNo: `FW${number}`,
    tradeNo: `QR${number}`,
    merchantCode,
    goods,
    count,
    amount,
    time,
    isPaid: false,
  };
  orders.unshift(order);
  return order;
}

export function payServiceOrder(order: ServiceOrder) {
  order.isPaid = true;
}

export const serviceOrdersOf = (merchantCode: string) => orders.filter((order) => order.merchantCode === merchantCode);
export const serviceOrderOfTrade = (tradeNo: string) => orders.find((order) => order.tradeNo === tradeNo);

for (const code of new Set(ACCOUNTS.map(({ merchant }) => merchant.merchantCode))) {
  payServiceOrder(addServiceOrder(code, SERVICES[0]!, 1, dateOf(timeAgo(340, 0.3))));
  payServiceOrder(addServiceOrder(code, SERVICES[2]!, 5, dateOf(timeAgo(12, 0.6))));
}
