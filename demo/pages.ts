import { payServiceOrder, serviceOrderOfTrade } from "./data/service_orders";

/** The platform's web pages that the app shows. */
const page = (title: string, text: string) => `<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>${title}</title>
  <body style="margin: 0; padding: 20px; color: #333; font: 15px/1.8 'PingFang SC', 'Noto Sans CJK SC', sans-serif">
    <h1 style="font-size: 20px">${title}</h1>
    <p>${text}</p>
  </body>
</html>`;

/** A page of a web app, with the header of its own that the app hides under its title bar. */
const appPage = (title: string, text: string) =>
  page(title, text).replace(
    "<h1",
    `<header style="height: 56px; margin: -20px -20px 20px; background: #00a77b; color: #fff; text-align: center;
      line-height: 56px">${title}</header><h1`,
  );

const pages: Record<string, string | undefined> = {
  agreement: page("鸥屿管家服务协议", "这是演示环境。您在这里看到的门店、订单和金额都是示例数据，重新启动后恢复原样。"),
  "app/index": appPage("餐饮管家", "这里是餐饮网页版的首页。"),
  "funds/": appPage("资产", "账户余额、提现和账单在这里查看。演示环境不处理真实资金。"),
  "channel/authorise": page(
    "渠道授权",
    `确认后，平台的订单会进入您的门店。演示环境不会联系外部平台。<p><a href="authorised">同意授权</a></p>`,
  ),
  "channel/authorised": page("授权成功", "现在可以返回鸥屿管家。"),
  mall: page("在线商城", "顾客扫描店铺下单码，就在这个页面下单。"),
  help: page(
    "帮助中心",
    "用 13800000001（门店）、13800000002（总部）、13800000003（便利店）或 13800000004（店员）登录，密码均为 123456。<p>核销时可以试这些券码：兑换券 DH20261001，美团券 MT600100200302，抖音券 DY700100200302，卡券 KQ10001，提货码 ZT8801。</p>",
  ),
};

const memberCard = page("会员卡", "会员打开这个页面，就能看到自己的余额、积分和优惠券。");

const guestMenu = page("扫码点餐", "客人扫描桌台上的二维码，就在这个页面点餐。");

/** Where the payment link of a service order leads. Its button opens the same address with "/paid" behind it. */
function cashier(path: string) {
  const [, tradeNo = "", paid] = /^cashier\/(\w+)(\/paid)?$/.exec(path) ?? [];
  const order = serviceOrderOfTrade(tradeNo);
  if (!order) return undefined;
  if (paid) payServiceOrder(order);
  const amount = `${order.goods.goods_name} ￥${order.amount.toFixed(2)}`;
  return order.isPaid
    ? page("支付成功", amount)
    : page("收银台", `${amount}<form action="${tradeNo}/paid"><button>确认支付</button></form>`);
}

export const pageAt = (path: string) =>
  cashier(path) ??
  (/^m\/\w+\/memberCard\.htm$/.test(path) ? memberCard : /^m\/\w+\/store$/.test(path) ? guestMenu : pages[path]);
