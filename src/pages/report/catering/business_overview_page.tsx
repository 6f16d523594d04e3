import { Card } from "#/common/widgets/card";
import { Chart } from "#/common/widgets/chart";
import type { TotalResp } from "#/model/catering_report/business_total_resp";
import type { SalesHourData } from "#/model/catering_report/data_sales_hour_resp";
import type { Data } from "#/model/catering_report/order_statistics_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { moneyText } from "#/utils/money";
import { type Figure, Figures } from "#/widgets/report/figures";
import { dayFilter } from "#/widgets/report/filters";
import { fixed, plain } from "#/widgets/report/formats";
import { Headline, nothingIn, ReportCard } from "#/widgets/report/report_card";
import { reportPage } from "#/widgets/report/report_page";
import { hasTakings, mealLine, mealPoints } from "./charts";
import { askMeals, askPayments, askTotal } from "./questions";
import css from "./reports.module.css";

const TURNOVER: Figure<TotalResp> = [
  "营业额",
  ({ order }) => `${moneyText(order?.orderAmt)}/${order?.orderCnt ?? 0}笔`,
  plain,
];
const SOLD: Figure<SalesHourData> = ["商品销量", (meals) => meals.totalSalesCnt, plain];
const STORED: Figure<Data> = ["储值金额", (payments) => payments.rechargeStatistics?.totalOrderAmt, fixed(2)];

function channelRing(total: TotalResp | null) {
  if (!total?.orderChannel || !hasTakings(total.orderChannel)) return nothingIn(total);
  const points = total.orderChannel.map(({ name, amt }) => ({
    label: [name ?? "", moneyText(amt, { format: "real" })],
    value: amt ?? 0,
  }));
  return <Chart kind="ring" title="订单渠道分布统计" points={points} />;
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
      <ReportCard title="餐时统计" onOpen={() => Application.push(Routes.salesHourPage, { data: question.store })}>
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
