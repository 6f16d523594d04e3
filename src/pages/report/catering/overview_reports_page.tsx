import { Card } from "#/common/widgets/card";
import { share } from "#/common/widgets/chart_geometry";
import { TileGrid } from "#/common/widgets/tile_grid";
import { Global } from "#/global";
import type { TotalResp } from "#/model/catering_report/business_total_resp";
import type { DataGoods, GoodsTop } from "#/model/catering_report/data_business_goods_resp";
import { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import type { Path, ReportParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { canChooseCateringStore, isBrandAccount } from "#/services/store_scope";
import { queryMerchantListAndShowBottomSheet } from "#/widgets/filter/order_filter_util";
import { type Figure, Figures, MISSING } from "#/widgets/report/figures";
import { DayRow } from "#/widgets/report/filters";
import { type Format, fixed, numberOf, percent, plain, rate } from "#/widgets/report/formats";
import { Headline, ReportCard } from "#/widgets/report/report_card";
import { reportPage } from "#/widgets/report/report_page";
import type { ReportState } from "#/widgets/report/report_state";
import { StoreTitle } from "#/widgets/store/account_grouping_widget";
import { payBars, shareRing, storeRanking, trendLine } from "./charts";
import { askGoods, askHours, askRecharge, askStores, askTotalAndBefore, paramsOf } from "./questions";

const tenths = fixed(1);
const hundredths = fixed(2, "0.0");

const BUSINESS: Figure<TotalResp>[] = [
  ["折前单均", (t) => t.table?.avgOrderBeforeAmt, hundredths],
  ["开台率", (t) => t.table?.tableOnRate, rate],
  ["翻台率", (t) => t.table?.turnoverRate, rate],
];

const countOf = (ranking: GoodsTop[] | null) => ranking?.reduce((count, { cnt }) => count + (cnt ?? 0), 0);
const DISHES: Figure<DataGoods>[] = [
  ["菜品销量", (goods) => countOf(goods.saleGoodsTop), plain],
  ["退菜数量", (goods) => countOf(goods.refundGoodsTop), plain],
  ["赠菜数量", () => MISSING, plain],
];

const newShare: Format = (value) => (value == null ? "0%" : percent(numberOf(value), 1));
const ANALYSES: Record<string, Figure<TotalResp>[]> = {
  会员分析: [
    ["储值总消费", (t) => t.member?.memberOrderAmt, tenths],
    ["余额消费", (t) => t.member?.memberBalanceAmt, tenths],
    ["赠送余额消费", (t) => t.member?.memberGiveAmt, tenths],
  ],
  顾客分析: [
    ["下单人数", (t) => t.user?.totalUserCnt, fixed(0, "")],
    ["新客下单", (t) => t.user?.newUserCnt, plain],
    ["新客占比", ({ user }) => (user?.totalUserCnt ? share(user.newUserCnt, user.totalUserCnt) : null), newShare],
  ],
  营销分析: [
    ["营销优惠顾客", (t) => t.user?.totalMarketUserCnt, plain],
    ["新客优惠人数", (t) => t.user?.newMarketUserCnt, plain],
    ["老客优惠人数", (t) => t.user?.newMarketMemberCnt, plain],
  ],
};

const MORE = [
  { label: "经营概览", picture: "ic_menu_data", path: Routes.businessOverviewPage },
  { label: "顾客统计", picture: "ic_home_member_manager", path: Routes.customerReportPage },
  { label: "消费指标", picture: "ic_report_consumption", path: Routes.consumptionIndicatorsPage },
  { label: "充值报表", picture: "ic_home_drrived", path: Routes.rechargeReportPage },
  { label: "门店收银", picture: "ic_report_cash", path: Routes.storeCashierStatisticsPage },
] as const;

function storeTitle(report: ReportState<object, unknown>) {
  const { store } = report.question;
  if (!canChooseCateringStore()) return ((isBrandAccount() && store) || Global.cateringLoginResp?.data)?.merchantName;
  const choose = async () => {
    const chosen = await queryMerchantListAndShowBottomSheet(store?.merchantCode);
    if (chosen) await report.ask({ store: chosen });
  };
  return <StoreTitle store={store ?? new MerchantList({ merchantName: "全部门店" })} onChoose={choose} />;
}

/** The tab 报表. */
export const OverviewReportsPage = reportPage("OverviewReportsPage", {
  title: (_, report) => storeTitle(report),
  filter: (report) => <DayRow report={report} resumes />,
  asks: { totals: askTotalAndBefore, recharge: askRecharge, hours: askHours, goods: askGoods, stores: askStores },
  unshown: () => (isBrandAccount() ? [] : ["stores"]),
  view({ totals, recharge, hours, goods, stores }, { question }) {
    const open = (path: Path<ReportParams>) => () => Application.push(path, paramsOf(question));
    const total = totals?.of ?? null;
    const before = totals?.before;
    const ofOrders = (label: string, valueIn: Figure<TotalResp>[1], format: Format, more = {}): Figure<object> =>
      total ? [label, () => valueIn(total), format, more] : [label, () => MISSING, plain, more];
    const head: Figure<object>[] = [
      ofOrders("交易笔数(笔)", (t) => t.order?.orderCnt, plain),
      ofOrders("顾客数(人)", (t) => t.order?.totalFlowCnt, plain),
      ["充值金额(元)", () => recharge?.order?.rechargeAmt, recharge ? tenths : () => MISSING],
      ofOrders("退款金额(元)", (t) => t.order?.refundAmt, tenths),
      ofOrders("优惠金额(元) ", (t) => t.order?.discountAmt, tenths, { onOpen: open(Routes.discountOrderListPage) }),
      ofOrders("单均价格(元)", (t) => t.order?.avgOrderAmt, tenths),
    ];
    const types = total && (total.orderType ?? []).map(({ dataName, orderAmt }) => ({ name: dataName, amt: orderAmt }));
    return (
      <>
        <Headline>
          <Figures
            large
            columns={1}
            of={total}
            figures={[["营业额(元)", (t: TotalResp) => t.order?.orderAmt, hundredths]]}
          />
          <Figures of={question} figures={head} />
        </Headline>
        <ReportCard title="营业趋势">{trendLine(hours)}</ReportCard>
        <ReportCard title="营业指标" onOpen={open(Routes.businessIndicatorsPage)}>
          <Figures of={total} before={before} figures={BUSINESS} />
        </ReportCard>
        <ReportCard title="菜品指标" onOpen={open(Routes.goodsSalesRankingPage)}>
          <Figures of={goods} figures={DISHES} />
        </ReportCard>
        {Object.entries(ANALYSES).map(([title, figures]) => (
          <ReportCard key={title} title={title}>
            <Figures of={total} before={before} figures={figures} />
          </ReportCard>
        ))}
        <ReportCard title="渠道分布">{shareRing("渠道分布", total && (total.orderChannel ?? []))}</ReportCard>
        <ReportCard title="订单分布">{shareRing("订单分布", types)}</ReportCard>
        <ReportCard title="支付概览" onOpen={open(Routes.paymentStatementsPage)}>
          {payBars(total)}
        </ReportCard>
        {isBrandAccount() && (
          <ReportCard title="门店排行榜" note="营业额" onOpen={open(Routes.storeRankingListPage)}>
            {storeRanking(stores?.slice(0, 5) ?? null)}
          </ReportCard>
        )}
        <Card title="更多报表" rows>
          <TileGrid tiles={MORE} columns={3} onOpen={({ path }: (typeof MORE)[number]) => open(path)()} />
        </Card>
      </>
    );
  },
});
