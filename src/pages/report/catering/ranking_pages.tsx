import { untilShort } from "#/common/base/page_readers";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { showDateTimePickerDialog } from "#/common/widgets/date_picker_dialog";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import type { GoodsRankingType, GoodsTop } from "#/model/catering_report/data_business_goods_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { ReportParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { unlessFailed } from "#/services/lost_answer";
import { moneyText } from "#/utils/money";
import { DayRow, dayFilter } from "#/widgets/report/filters";
import { plain } from "#/widgets/report/formats";
import { Ranking } from "#/widgets/report/ranking";
import { nothingIn } from "#/widgets/report/report_card";
import { reportPage } from "#/widgets/report/report_page";
import { pagesOf } from "#/widgets/report/report_state";
import { storeRanking } from "./charts";
import { askGoods, askSettlement, askStores, PAGE_SIZE, paramsOf } from "./questions";
import css from "./reports.module.css";

const RANKINGS = {
  refund: { title: "退菜排行榜", list: "refundGoodsTop", picture: "ic_ranking_refund", empty: "暂无退菜" },
  goods: { title: "畅销排行榜", list: "saleGoodsTop", picture: "ic_ranking_best", empty: "暂无菜品" },
  category: { title: "畅销类排行榜", list: "saleCategoryTop", picture: "ic_ranking_best_category", empty: "暂无分类" },
} as const satisfies Record<GoodsRankingType, object>;

/** The number of ranks that a card shows. The rest are on a separate page. */
const TOP = 5;

function ranking(
  kind: GoodsRankingType,
  entries: readonly GoodsTop[],
  { amount, unit }: { amount: string; unit: string },
) {
  const isRefund = kind === "refund";
  const rows = entries.map(({ name, cnt, amt }) => ({
    name: (name ?? "").replace(/[\r\n]/g, ""),
    values: isRefund ? [plain(cnt) + unit] : [plain(cnt), moneyText(amt)],
  }));
  return <Ranking headings={["菜品名称", ...(isRefund ? ["退菜数量"] : ["销售量", amount])]} rows={rows} />;
}

export const GoodsSalesRankingPage = reportPage("GoodsSalesRankingPage", {
  title: "菜品销量",
  filter: dayFilter,
  asks: { goods: askGoods },
  view: ({ goods }, { question }) =>
    (Object.keys(RANKINGS) as GoodsRankingType[]).map((source) => {
      const { title, list, picture, empty } = RANKINGS[source];
      const entries = goods?.[list] ?? [];
      const openAll = () => Application.push(Routes.goodsRankingListPage, { ...paramsOf(question), source });
      return (
        <Card key={source}>
          <h2 class={css.named}>
            <Picture name={picture} size={18} />
            {title}
          </h2>
          {ranking(source, entries.slice(0, TOP), { amount: "销售额(元)", unit: "" })}
          {entries.length === 0 && nothingIn(goods, empty)}
          {entries.length >= TOP && (
            <div class={css.all}>
              <Button plain look="main" onClick={openAll}>
                查看全部
              </Button>
            </div>
          )}
        </Card>
      );
    }),
});

type Source = { source: GoodsRankingType };

export const GoodsRankingListPage = reportPage("GoodsRankingListPage", {
  title: ({ source }: ReportParams & Source) => RANKINGS[source].title,
  more: ({ source }): Source => ({ source }),
  body: "list",
  asks: {
    entries: (question) =>
      pagesOf(async (page) => {
        const goods = await askGoods(question, page);
        return goods && untilShort(goods[RANKINGS[question.source].list], PAGE_SIZE);
      }),
  },
  view: ({ entries }, _, { source }) =>
    entries && (
      <ListView
        key={entries.key}
        list={entries.list}
        row={() => null}
        rows={(rows: GoodsTop[]) =>
          rows.length > 0 && <Card>{ranking(source, rows, { amount: "销售额", unit: "份" })}</Card>
        }
        empty={RANKINGS[source].empty}
      />
    ),
});

export const StoreRankingListPage = reportPage("StoreRankingListPage", {
  title: "门店排行",
  filter: (report) => <DayRow report={report} />,
  asks: { stores: askStores },
  view: ({ stores }) => <Card>{storeRanking(stores)}</Card>,
});

/** A draft that no screen leads to: it asks for two fixed months and shows nothing of them. */
export const StoreRankingPage = page<object, "">("StoreRankingPage", (_, self) => {
  self.onLeave(() => self.close(""));
  void unlessFailed(askSettlement({ begin: "2022-07", end: "2022-08" }));
  return () => (
    <PageFrame title="门店排行">
      <Button plain onClick={() => showDateTimePickerDialog()}>
        时间
      </Button>
    </PageFrame>
  );
});
