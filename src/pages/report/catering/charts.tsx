import { Chart, type ChartPoint, chartColor } from "#/common/widgets/chart";
import { share } from "#/common/widgets/chart_geometry";
import type { TotalResp } from "#/model/catering_report/business_total_resp";
import type { BusinessData } from "#/model/catering_report/data_business_list_resp";
import { HourList, type SalesHourData } from "#/model/catering_report/data_sales_hour_resp";
import { type Amount, moneyText, sumOf } from "#/utils/money";
import { fixed, signed } from "#/widgets/report/formats";
import { Ranking } from "#/widgets/report/ranking";
import { nothingIn } from "#/widgets/report/report_card";
import css from "./reports.module.css";

// Charts shared by several reports. Each takes a reply's data, or null when its request has failed.

const whole = fixed(0);
const tenths = signed("￥", fixed(1));

export interface Slice {
  name: string | null;
  amt: number | null;
}
export const hasTakings = (slices: readonly Slice[]) => slices.some(({ amt }) => (amt ?? 0) > 0);

/** A slice's share in whole percent. */
export const obtainPercentage = (value: number | null, total: number) => Math.round(share(value, total) * 100);

/** The names and amounts below a ring, in columns as wide as the longest amount. */
export const legend = (entries: readonly { name: string | null; amount: string; color: string }[]) => (
  <ul
    class={[css.legend, entries.length === 4 && css.pairs]}
    style={{ "--longest": Math.max(...entries.map(({ amount }) => amount.length)) }}
  >
    {entries.map(({ name, amount, color }, i) => (
      <li key={i} style={{ "--dot": color }}>
        <b>{amount}</b>
        {name}
      </li>
    ))}
  </ul>
);

/** A ring of shares with its legend. */
export function shareRing(title: string, slices: readonly Slice[] | null, amountOf: (amt: Amount) => string = tenths) {
  if (!slices || !hasTakings(slices)) return nothingIn(slices);
  const total = sumOf(slices, ({ amt }) => amt);
  const points = slices.map(({ amt }) => ({ label: `${obtainPercentage(amt, total)}%`, value: amt ?? 0 }));
  return (
    <>
      <Chart kind="ring" title={title} points={points} />
      {legend(slices.map(({ name, amt }, i) => ({ name, amount: amountOf(amt), color: chartColor(i) })))}
    </>
  );
}

export function trendLine(hours: readonly BusinessData[] | null) {
  if (!hours) return nothingIn(hours);
  const points = hours.map(({ orderAmt }, hour) => ({
    label: `${hour}点`,
    value: orderAmt ?? 0,
    text: `${hour}点 ${moneyText(orderAmt, { format: "plain" })}`,
  }));
  return <Chart kind="line" title="营业趋势" points={points} />;
}

export function payBars(total: TotalResp | null) {
  if (!total?.pay || !hasTakings(total.pay)) return nothingIn(total);
  const points = total.pay.map(({ shortName, amt }, i) => ({
    label: [shortName ?? "", tenths(amt)],
    value: amt ?? 0,
    text: whole(amt),
    color: chartColor(i),
  }));
  return <Chart kind="bar" title="支付概览" points={points} />;
}

/** The meal names by slot index, with the default slots for a reply that has none. */
const MEALS = [
  ["早餐", "06:00", "06:00-09:59"],
  ["午餐", "10:00", "10:00-13:59"],
  ["下午茶", "12:00", "14:00-16:59"],
  ["晚餐", "15:00", "17:00-20:59"],
  ["夜宵", "21:00", "21:00-05:59"],
] as const;

const slotsOf = ({ totalHours }: SalesHourData) =>
  totalHours?.length ? totalHours : MEALS.map(([, hourStart, hourName]) => new HourList({ hourStart, hourName }));

export function mealLine(meals: SalesHourData | null) {
  if (!meals) return nothingIn(meals);
  const points = slotsOf(meals).map(({ hourStart, salesAmt }) => ({ label: hourStart ?? "", value: salesAmt ?? 0 }));
  return <Chart kind="curve" title="餐时统计" points={points} />;
}

export const mealPoints = (meals: SalesHourData): ChartPoint[] =>
  slotsOf(meals).map(({ hourName, salesAmt }, i) => ({
    label: [MEALS[i]?.[0], hourName].filter((text) => text != null),
    value: salesAmt ?? 0,
    text: whole(salesAmt),
  }));

/** The stores, the best first, each with a bar against the best. */
export function storeRanking(stores: readonly BusinessData[] | null) {
  if (!stores?.length) return nothingIn(stores);
  const rows = stores.map(({ merchantName, orderAmt }) => ({
    name: merchantName ?? "",
    values: [moneyText(orderAmt, { format: "plain" })],
    share: share(orderAmt, stores[0]?.orderAmt),
  }));
  return <Ranking rows={rows} />;
}
