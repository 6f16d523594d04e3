import { defineComponent, ref } from "vue";
import { Card } from "#/common/widgets/card";
import { DarazoMenuSelectWidget } from "#/common/widgets/darazo_menu_select";
import { DetailCard } from "#/common/widgets/detail_rows";
import { ListView } from "#/common/widgets/list_view";
import { Money } from "#/common/widgets/money";
import { Picture } from "#/common/widgets/picture";
import type { OrderDiscount } from "#/model/catering_report/order_discount_resp";
import { type Data, type TradeFigures, TradeStatistics } from "#/model/catering_report/order_statistics_resp";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { type Figure, Figures, figureRows } from "#/widgets/report/figures";
import { dayFilter } from "#/widgets/report/filters";
import { type Format, fixed, money, plain } from "#/widgets/report/formats";
import { Headline } from "#/widgets/report/report_card";
import { reportPage } from "#/widgets/report/report_page";
import { askDiscounts, askPayments, askSettlement } from "./questions";
import css from "./reports.module.css";

/** The pay methods that every store has. Those with a `channel` go through a payment channel, which takes a fee. */
const METHODS = [
  { key: "member", name: "会员支付", picture: "ic_report_member_pay", channel: null },
  { key: "wechat", name: "微信支付", picture: "ic_report_wechat", channel: "微信" },
  { key: "alipay", name: "支付宝", picture: "ic_report_alipay", channel: "支付宝" },
  { key: "pos", name: "银行卡", picture: "ic_report_pos", channel: "银行卡" },
  { key: "qp", name: "云闪付", picture: "ic_report_qp", channel: "云闪付" },
  { key: "yzf", name: "翼支付", picture: "ic_report_yzf", channel: "翼支付" },
  { key: "cash", name: "现金", picture: "ic_report_cash", channel: null },
] as const;

const tradeOf = (payments: Data | null) => payments?.tradeStatistics ?? new TradeStatistics();

const methodsOf = (payments: Data | null): { name: string; picture: PictureName; figures: TradeFigures }[] => [
  ...METHODS.map(({ key, name, picture }) => ({ name, picture, figures: tradeOf(payments)[key] })),
  ...(payments?.customPayStatistics ?? []).map((figures) => ({
    name: figures.payMethodName ?? "",
    picture: "ic_report_custom" as const,
    figures,
  })),
];

const total = fixed(2, "0.0");
const TOTAL_RECEIVED: Figure<TradeFigures> = ["实收金额（元）", (f) => f.tradeAmt, total];
const TOTALS: Figure<TradeFigures>[] = [
  ["订单金额(元)", (f) => f.orderAmt, total],
  ["订单数(笔)", (f) => f.orderCnt, plain],
  ["优惠金额(元)", (f) => f.discountAmt, total],
  ["退款金额(元)", (f) => f.refundAmt, total],
];

const received: Format = (value) => plain(value ?? "0.0");
const RECEIVED: Figure<TradeFigures> = ["实收金额", (f) => f.tradeAmt, received];
const OF_METHOD: Figure<TradeFigures>[] = [
  ["订单金额(元）", (f) => f.orderAmt, fixed(2, "0")],
  ["订单数(笔)", (f) => f.orderCnt, plain],
  ["优惠金额(元)", (f) => f.discountAmt, fixed(2)],
  ["退款金额(元）", (f) => f.refundAmt, fixed(2)],
];

const Methods = defineComponent((props: { payments: Data | null }) => {
  // By position: one of the merchant's own methods may have the name of a fixed one.
  const chosen = ref(0);
  return () => {
    const methods = methodsOf(props.payments);
    const index = chosen.value < methods.length ? chosen.value : 0;
    const { name, picture, figures } = methods[index]!;
    const choose = (tapped: number) => {
      chosen.value = tapped;
    };
    return (
      <>
        <DarazoMenuSelectWidget titles={methods.map((method) => method.name)} current={index} onTap={choose} />
        <Card>
          <h2 class={css.named}>
            <Picture name={picture} size={24} />
            {name}
          </h2>
          <Figures large columns={1} of={figures} figures={[RECEIVED]} />
          <Figures columns={2} of={figures} figures={OF_METHOD} />
          <p class={[css.note, css.footnote]}>*实收金额=订单金额-优惠金额-退款金额</p>
        </Card>
      </>
    );
  };
});

export const PaymentStatementsPage = reportPage("PaymentStatementsPage", {
  title: "支付报表",
  filter: dayFilter,
  asks: { payments: askPayments },
  view: ({ payments }) => (
    <>
      <Headline>
        <Figures large columns={1} of={tradeOf(payments).total} figures={[TOTAL_RECEIVED]} />
        <Figures columns={2} of={tradeOf(payments).total} figures={TOTALS} />
      </Headline>
      <Methods payments={payments} />
    </>
  ),
});

const ofChannel = (channel: string): Figure<TradeFigures>[] => [
  [`${channel}实收`, (f) => f.tradeAmt, money],
  [`${channel}手续费`, (f) => f.tradeFee, money],
  [`${channel}结算`, (f) => f.settleAmt, money],
];

export const StoreCashierStatisticsPage = reportPage("StoreCashierStatisticsPage", {
  title: "门店收银",
  filter: dayFilter,
  asks: { payments: askPayments },
  view: ({ payments }) =>
    METHODS.map(
      ({ key, channel }) =>
        channel && (
          <DetailCard key={key} title={channel} rows={figureRows(tradeOf(payments)[key], ofChannel(channel))} />
        ),
    ),
});

const BUSINESSES = ["门店收银", "付费会员", "付费卡券", "线上商城", "会员储值"];

/** The backend's reply has no known figures, so none is shown. */
export const FinancialStatisticsPage = reportPage("FinancialStatisticsPage", {
  title: "财务报表",
  filter: dayFilter,
  asks: { settlement: askSettlement },
  view: () => <DetailCard title="结算汇总" rows={BUSINESSES.map((label) => ({ label, value: "￥--" }))} />,
});

/** By the order's type. */
const DETAILS = [Routes.cashierOrderDetailsPage, Routes.takeoutOrderDetailsPage];

export const DiscountOrderListPage = reportPage("DiscountOrderListPage", {
  title: "优惠详情",
  body: "list",
  asks: { orders: askDiscounts },
  view({ orders }, { question }) {
    if (!orders) return null;
    const row = (order: OrderDiscount, index: number) => {
      const path = DETAILS[order.orderType ?? -1];
      const params = {
        orderNo: order.orderNo ?? "",
        merchantCode: order.merchantCode ?? question.store?.merchantCode ?? null,
      };
      const open = path && (async () => (await Application.pushForResult(path, params)) && orders.list.reload());
      return (
        <Card key={`${order.orderNo} ${index}`} onClick={open}>
          <div class={[css.row, css.discount]}>
            <Picture name="ic_report_discount_tag" size={24} />
            <b>{order.title}</b>
            <Money sign="-￥" value={order.receiptAmt} />
            {path && <Picture name="ic_arrow_right" size={16} />}
          </div>
        </Card>
      );
    };
    return <ListView key={orders.key} list={orders.list} row={row} empty="暂无数据" />;
  },
});
