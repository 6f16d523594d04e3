import { Card } from "#/common/widgets/card";
import { Chart, fitBesideRing } from "#/common/widgets/chart";
import type { TotalResp } from "#/model/catering_report/business_total_resp";
import type { SalesHourData } from "#/model/catering_report/data_sales_hour_resp";
import type { Data } from "#/model/catering_report/order_statistics_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { type Amount, moneyText } from "#/utils/money";
import { type Figure, Figures } from "#/widgets/report/figures";
import { dayFilter } from "#/widgets/report/filters";
import { fixed, plain } from "#/widgets/report/formats";
import { Headline, nothingIn, ReportCard } from "#/widgets/report/report_card";
import { reportPage } from "#/widgets/report/report_page";
import { hasTakings, mealLine, mealPoints, shareRing } from "./charts";
import { askMeals, askPayments, askTotal, paramsOf } from "./questions";
import css from "./reports.module.css";

const TURNOVER: Figure<TotalResp> = [
  "营业额",
  ({ order }) => `${moneyText(order?.orderAmt)}/${order?.orderCnt ?? 0}笔`,
  plain,
];
const SOLD: Figure<SalesHourData> = ["商品销量", (meals) => meals.totalSalesCnt, plain];
const STORED: Figure<Data> = ["储值金额", (payments) => payments.rechargeStatistics?.totalOrderAmt, fixed(2)];

const realAmount = (amt: Amount) => moneyText(amt, { format: "real" });

/** Names and amounts are drawn beside the ring, or in a legend when one of them is too long for that. */
function channelRing(total: TotalResp | null) {
  if (!total?.orderChannel || !hasTakings(total.orderChannel)) return nothingIn(total);
  const points = total.orderChannel.map(({ name, amt }) => ({
    label: [name ?? "", realAmount(amt)],
    value: amt ?? 0,
  }));
  const title = "订单渠道分布统计";
  if (!fitBesideRing(points)) return shareRing(title, total.orderChannel, realAmount);
  return <Chart kind="ring" title={title} points={points} />;
}

export const BusinessOverviewPage = reportPage("BusinessOverviewPage", {
  title: "经营概览",
  filter: dayFilter,
  body: "pulled",
  asks: { total: askTotal, meals: askMeals, payments: askPayments },
  view: ({ total, meals, payments }, { question }) => (
    <>
      <Headline>
        <Figures large columns={1} of={total} figures={[TURNOVER]} />
      </Headline>
      <Card>
        <div class={css.halves}>
          <div>
            <Figures columns={1} of={meals} figures={[SOLD]} />
          </div>
          <div>
            <Figures columns={1} of={payments} figures={[STORED]} />
          </div>
        </div>
      </Card>
      <ReportCard title="订单渠道分布统计">{channelRing(total)}</ReportCard>
      <ReportCard title="餐时统计" onOpen={() => Application.push(Routes.salesHourPage, paramsOf(question))}>
        {mealLine(meals)}
      </ReportCard>
    </>
  ),
});

export const SalesHourPage = reportPage("SalesHourPage", {
  title: "餐时/餐段统计",
  filter: dayFilter,
  asks: { meals: askMeals },
  view: ({ meals }) => (
    <>
      <ReportCard title="餐时统计">{mealLine(meals)}</ReportCard>
      <ReportCard title="餐段统计">
        {meals && <Chart kind="bar" title="餐段统计" points={mealPoints(meals)} />}
      </ReportCard>
    </>
  ),
});
