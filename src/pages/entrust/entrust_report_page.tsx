import { reactive } from "vue";
import { keepsToday } from "#/common/keeps_fresh";
import { PageFrame } from "#/common/widgets/page_frame";
import type { HotGoodsOrder } from "#/model/entrust/entrust_hot_goods";
import { ZqStatistics } from "#/model/report/zq_statistics_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { getTodayDate, isToday } from "#/utils/date_util";
import { type TimeStoreChoice, TimeStoreFilterTab } from "#/widgets/filter/time_store_filter_tab";
import css from "./entrust.module.css";
import { Statement } from "./helper/statement";
import * as Presenter from "./presenter/entrust_presenter";
import { EntrustHotGoodsWidget, HotGoods } from "./widget/entrust_hot_goods_widget";
import { amountFigure, countFigure, FigureCard, type FigureText } from "./widget/figures";

const FIGURES: FigureText<ZqStatistics>[] = [
  ["支付金额(元)", (statistics) => amountFigure(statistics.statementOrderAmount)],
  ["支付订单数", (statistics) => countFigure(statistics.statementOrderNumber)],
  ["退款订单数", (statistics) => countFigure(statistics.statementOrderRefundNumber)],
  ["成功退款金额(元)", (statistics) => amountFigure(statistics.statementOrderRefundAmount)],
  ["补缴订单数", (statistics) => countFigure(statistics.transferReceiptNumber)],
  ["补缴金额(元)", (statistics) => amountFigure(statistics.transferReceiptAmt)],
  ["营业额(元)", (statistics) => amountFigure(statistics.statementOrderAmount)],
  ["手续费(元)", (statistics) => amountFigure(statistics.statementHandlingFee)],
  ["结算金额(元)", (statistics) => amountFigure(statistics.settleAmountStatement)],
];

/** What a store earned unattended in a day, week, month or quarter. */
export const EntrustReportPage = page<StoreParams>("EntrustReportPage", ({ data }) => {
  const day = getTodayDate();
  const filter = reactive({ store: data ?? null, startDate: day, endDate: day, isToday: true });
  const statement = new Statement();
  const goods = new HotGoods((orderBy) => Presenter.getEntrustHotGoods(1, filter, orderBy));
  const load = () => Promise.all([statement.show(filter), goods.rows.load()]);
  void load();
  const choose = (chosen: TimeStoreChoice) => {
    Object.assign(filter, chosen);
    filter.isToday = isToday(filter.startDate, filter.endDate);
    return load();
  };
  keepsToday({
    reload: () => filter.isToday && choose({ startDate: getTodayDate(), endDate: getTodayDate(), type: 1 }),
  });

  const more = (orderBy: HotGoodsOrder) => {
    const { store, startDate, endDate } = filter;
    return Application.push(Routes.entrustHotGoodsPage, { data: store, startDate, endDate, orderBy });
  };
  return () => (
    <PageFrame title="托管数据">
      <div class={css.column}>
        <TimeStoreFilterTab filter={filter} onChange={choose} />
        <div class={css.scrolling} tabindex={0}>
          <FigureCard
            title="托管概况"
            loaded={statement.figures}
            zeros={new ZqStatistics()}
            figures={FIGURES}
            store={filter.store}
          />
          <EntrustHotGoodsWidget goods={goods} onMore={more} />
        </div>
      </div>
    </PageFrame>
  );
});
