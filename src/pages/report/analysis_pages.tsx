import { Loaded } from "#/common/loaded";
import { AutoText } from "#/common/widgets/auto_text";
import { Card } from "#/common/widgets/card";
import { ListView } from "#/common/widgets/list_view";
import { Nothing } from "#/common/widgets/nothing";
import { TabBar } from "#/common/widgets/tab_bar";
import { VirtualRows } from "#/common/widgets/virtual_rows";
import { Global } from "#/global";
import { type BusinessIncomeGoods, BusinessIncomeStatisticsTotal } from "#/model/report/business_income_statistics";
import { totalOf, ZqStatistics } from "#/model/report/zq_statistics_resp";
import { formatDateStr } from "#/utils/date_util";
import { amountText } from "#/utils/money";
import { type Figure, Figures } from "#/widgets/report/figures";
import { type Interval, IntervalFilter } from "#/widgets/report/filters";
import { fixed, percent, plain } from "#/widgets/report/formats";
import { Headline } from "#/widgets/report/report_card";
import { reportPage } from "#/widgets/report/report_page";
import type { ReportQuestion } from "#/widgets/report/report_state";
import { businessIncomeStatistics, getBaseStatistics, getGoodsCategory } from "./presenter/report_presenter";
import css from "./report.module.css";

const REAL_TIME: Interval = { type: 1 };

/** A row of a table. Its first `texts` cells may wrap; the others are figures, which shrink to fit. */
const tableRow = (cells: readonly string[], texts: number, look?: string | false) => (
  <div key={cells.join()} class={[css.tableRow, look]}>
    {cells.map((cell, i) => (i < texts ? <p key={i}>{cell}</p> : <AutoText key={i} text={cell} minSize={8} />))}
  </div>
);

type Cells = [string, string, string];

/** A table with a block for each statement: its total, then its rows. Each row starts with the date and the store. */
function statementTable(
  statements: readonly ZqStatistics[] | null,
  { store, begin, end }: ReportQuestion,
  headings: Cells,
  rowsOf: (statement: ZqStatistics) => [total: Cells, ...rows: Cells[]],
) {
  const period = `${formatDateStr(begin, "MM-dd")}~${formatDateStr(end, "MM-dd")}`;
  const block = (statement: ZqStatistics, index: number) => {
    const date = formatDateStr(statement.statisticalTime, "yyyy-MM-dd");
    const name = statement.merchantName ?? (store ?? Global.loginResp)?.merchantName ?? "";
    const [total, ...rows] = rowsOf(statement);
    return (
      <div key={index} class={css.block}>
        {tableRow(["合计", "全部", ...total], 2, css.total)}
        {rows.map((cells) => tableRow([date === "" ? period : date, name, ...cells], 2))}
      </div>
    );
  };
  return (
    <div class={css.statements}>
      {tableRow(["日期", "门店", ...headings], 2, css.headings)}
      {statements?.length ? <VirtualRows items={statements} row={block} /> : <Nothing text="无统计数据" />}
    </div>
  );
}

const METHODS = [
  ["微信", "wxpay"],
  ["支付宝", "alipay"],
  ["云闪付", "unionpay"],
  ["会员", "mpay"],
  ["现金", "cashpay"],
  ["POS刷卡", "pospay"],
] as const;

export const PaymentAnalysisPage = reportPage("PaymentAnalysisPage", {
  title: "付款方式统计",
  more: () => REAL_TIME,
  filter: (report) => <IntervalFilter report={report} />,
  asks: { statements: getBaseStatistics },
  view: ({ statements }, { question }) =>
    statementTable(statements, question, ["支付方式", "支付额", "销售占比"], (s) => [
      ["全部", amountText(s.totalTradeAmt), "100%"],
      ...METHODS.map(([name, key]): Cells => {
        const amount = s[`${key}OrderEffectiveSales`];
        return [name, amountText(amount), percent(s.totalTradeAmt === 0 ? 0 : amount / s.totalTradeAmt, 2)];
      }),
    ]),
});

const SUMMARY: Figure<ZqStatistics>[] = [
  ["销售金额", (s) => s.totalOrderAmt, fixed(2)],
  ["优惠金额", (s) => s.totalDiscountableAmt, fixed(2)],
  ["退款金额", (s) => s.totalRefundAmt, fixed(2)],
  ["实收金额", (s) => s.totalTradeAmt, fixed(2)],
  ["手续费", (s) => s.totalTradeFee, fixed(2)],
  ["结算金额", (s) => s.settleAmount, fixed(2)],
];

export const TradeAnalysisPage = reportPage("TradeAnalysisPage", {
  title: "交易汇总",
  more: () => REAL_TIME,
  filter: (report) => <IntervalFilter report={report} />,
  asks: { statements: getBaseStatistics },
  view: ({ statements }, { question }) => (
    <>
      <Headline>
        <Figures of={totalOf(statements ?? []) ?? new ZqStatistics()} figures={SUMMARY} />
      </Headline>
      {statementTable(statements, question, ["订单类型", "销售金额", "退款金额"], (s) => [
        ["全部", amountText(s.totalTradeAmt), amountText(s.totalRefundAmt)],
        ["收银订单", amountText(s.noStatementOrderEffectiveSales), amountText(s.noStatementOrderRefundAmount)],
        ["托管订单", amountText(s.statementOrderEffectiveSales), amountText(s.statementOrderRefundAmount)],
      ])}
    </>
  ),
});

const GOODS_TOTALS: Figure<BusinessIncomeStatisticsTotal>[] = [
  ["销售金额", (t) => t.salesAmt, fixed(2, "0")],
  ["优惠金额", (t) => t.discountAmt, fixed(2, "0")],
  ["实收金额", (t) => t.receiptAmt, fixed(2, "0")],
];

const goodsRow = ({ goodsBarcode, goodsName, salesCnt, salesAmt }: BusinessIncomeGoods, index: number) =>
  tableRow([goodsBarcode ?? "", goodsName ?? "", plain(salesCnt), plain(salesAmt)], 2, index % 2 === 0 && css.striped);

export const GoodsAnalysisPage = reportPage("GoodsAnalysisPage", {
  title: "商品销售",
  // The categories are fetched once, as part of the first query that succeeds in loading them.
  more: () => ({ ...REAL_TIME, tab: 0, categories: new Loaded(getGoodsCategory) }),
  filter: (report) => <IntervalFilter report={report} withNewStore={{ tab: 0 }} />,
  body: "list",
  asks: {
    async sales(question) {
      const categories = question.categories.value ?? (await question.categories.load());
      const category = categories?.[question.tab];
      if (!category) return categories && { goods: null };
      const goods = await businessIncomeStatistics(question, category.categoryId);
      return goods && { goods };
    },
  },
  view({ sales }, report) {
    const { categories, tab } = report.question;
    const goods = sales?.goods;
    const titles = (categories.value ?? []).map(({ categoryName }) => categoryName ?? "");
    return (
      <>
        <Card>
          <Figures of={goods?.latest.total ?? new BusinessIncomeStatisticsTotal()} figures={GOODS_TOTALS} />
        </Card>
        <TabBar titles={titles} current={tab} onChange={(tapped) => report.ask({ tab: tapped })} />
        <div class={css.goods}>
          {tableRow(["商品条码", "商品名称", "数量", "金额"], 2, css.headings)}
          {goods ? (
            <ListView key={goods.key} list={goods.list} row={goodsRow} empty="暂无数据！" />
          ) : (
            <Nothing text="暂无数据！" />
          )}
        </div>
      </>
    );
  },
});
