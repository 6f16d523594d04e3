import { AutoText } from "#/common/widgets/auto_text";
import { Card } from "#/common/widgets/card";
import { share } from "#/common/widgets/chart_geometry";
import { DetailCard } from "#/common/widgets/detail_rows";
import { ListView } from "#/common/widgets/list_view";
import { Money } from "#/common/widgets/money";
import type { RechargeData } from "#/model/catering_report/business_recharge_resp";
import type { StatisticsResp } from "#/model/catering_report/business_statistics_resp";
import type { OrderResult } from "#/model/catering_report/member_order_resp";
import { type Amount, amountText, moneyText } from "#/utils/money";
import * as StringTool from "#/utils/string_tool";
import { type Figure, figureRows } from "#/widgets/report/figures";
import { dayFilter } from "#/widgets/report/filters";
import { money, plain, rate, signed } from "#/widgets/report/formats";
import { reportPage } from "#/widgets/report/report_page";
import { legend } from "./charts";
import { askCustomers, askRecharge, askRechargeOrders } from "./questions";
import css from "./reports.module.css";

const CUSTOMERS: Record<string, Figure<StatisticsResp>[]> = {
  会员统计: [
    ["会员营业额", (s) => s.memberTradeAmt, money],
    ["会员营业额占比", (s) => s.memberTradeAmtRatio, rate],
    ["会员订单数(笔)", (s) => s.memberTradeCnt, plain],
    ["客单价", (s) => s.salesUnitPrice, signed("￥", plain)],
    ["会员总数", (s) => s.totalMemberCnt, plain],
    ["新增会员数", (s) => s.increaseMemberCnt, plain],
  ],
  非会员统计: [
    ["非会员营业额", (s) => s.nonmemberTradeAmt, money],
    ["非会员营业额占比", (s) => s.nonmemberTradeAmtRatio, rate],
    ["非会员订单数(笔)", (s) => s.nonmemberTradeCnt, plain],
  ],
};

export const CustomerReportPage = reportPage("CustomerReportPage", {
  title: "顾客统计",
  filter: dayFilter,
  asks: { customers: askCustomers },
  view: ({ customers }) =>
    Object.entries(CUSTOMERS).map(([title, figures]) => (
      <DetailCard key={title} title={title} rows={figureRows(customers, figures)} />
    )),
});

/** The ring shows what was paid in against what was given. */
function rechargeCard({ order }: RechargeData) {
  const [paid, given] = [order?.balanceAmt ?? 0, order?.giveAmt ?? 0];
  const textOf = (amount: Amount) => amountText(amount, { absent: "" });
  const [first, second] = [paid, paid + given].map((part) => `${share(part, paid + given) * 100}%`);
  const background = `conic-gradient(var(--accent) ${first}, var(--next) 0 ${second}, var(--fill) 0)`;
  return (
    <Card title="充值报表">
      <div class={css.recharged} style={{ background }}>
        <div>
          <AutoText text={moneyText(order?.rechargeAmt)} minSize={12} />
        </div>
      </div>
      {legend([
        { name: "充值总额", amount: textOf(order?.rechargeAmt), color: "var(--link)" },
        { name: "实充总额", amount: textOf(order?.balanceAmt), color: "var(--accent)" },
        { name: "赠送总额", amount: textOf(order?.giveAmt), color: "var(--next)" },
      ])}
    </Card>
  );
}

export const RechargeReportPage = reportPage("RechargeReportPage", {
  title: "充值报表",
  filter: dayFilter,
  asks: { recharge: askRecharge },
  view: ({ recharge }) => recharge && rechargeCard(recharge),
});

const rechargeRow = ({ orderNo, orderUser, payAmt, payTypeName, payTime }: OrderResult, index: number) => (
  <Card key={orderNo ?? index}>
    <div class={css.row}>
      <b>{[orderUser?.userName, orderUser?.userTel].find((text) => !StringTool.isEmpty(text)) ?? "会员"}</b>
      <Money value={payAmt} />
    </div>
    <div class={[css.row, css.note]}>
      <span>{payTypeName}</span>
      {payTime}
    </div>
  </Card>
);

export const MemberOrderListPage = reportPage("MemberOrderListPage", {
  title: "充值报表",
  filter: dayFilter,
  body: "list",
  asks: { orders: askRechargeOrders },
  view: ({ orders }) => orders && <ListView key={orders.key} list={orders.list} row={rechargeRow} empty="暂无数据" />,
});
