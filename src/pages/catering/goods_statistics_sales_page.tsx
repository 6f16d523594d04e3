import { defineComponent } from "vue";
import { keepsToday } from "#/common/keeps_fresh";
import { AutoText } from "#/common/widgets/auto_text";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { RadioGroup } from "#/common/widgets/radio_group";
import { TabBar } from "#/common/widgets/tab_bar";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { isBrandAccount } from "#/services/store_scope";
import { queryMerchantListAndShowBottomSheet } from "#/widgets/filter/order_filter_util";
import { StoreBar } from "#/widgets/store/account_grouping_widget";
import css from "./goods_statistics_sales_page.module.css";
import { GoodsStatisticsSalesState, PERIODS, TABS } from "./goods_statistics_sales_state";

const Row = defineComponent((props: { texts: string[]; total?: boolean }) => () => (
  <div class={[css.row, props.texts.length === 3 && css.short, props.total && css.total]}>
    {props.texts.map((text, i) =>
      i === 0 ? <span key={i}>{text}</span> : <AutoText key={i} text={text} minSize={8} />,
    )}
  </div>
));

/** What was sold in a period: all goods, those sold by themselves, and set meals. */
export const GoodsStatisticsSalesPage = page<StoreParams>("GoodsStatisticsSalesPage", ({ data }) => {
  const state = new GoodsStatisticsSalesState(data ?? null);
  keepsToday(state);

  const chooseStore = async () => {
    const store = await queryMerchantListAndShowBottomSheet(state.store?.merchantCode);
    if (store) await state.selectStore(store);
  };
  const choosePeriod = async (_: number, period: (typeof PERIODS)[number]["obj"]) => {
    if (period === "yesterday") return state.showYesterday();
    if (period === "today") return state.showToday();
    const chosen = await Application.pushForResult(Routes.otherDatePage);
    if (chosen) await state.showOther(chosen);
  };
  const selectTab = (tab: number) => state.selectTab(tab);
  const row = (texts: string[], i: number) => <Row key={i} texts={texts} total={i === 0} />;

  const head = () => (
    <div class={[css.row, css.head, state.columns.length === 3 && css.short]}>
      {state.columns.map(({ title, sort }) =>
        sort === undefined ? (
          <span key={title}>{title}</span>
        ) : (
          <button key={title} type="button" aria-pressed={sort === state.sort} onClick={() => state.sortBy(sort)}>
            {title}
            <Picture name="ic_sort" size={12} />
          </button>
        ),
      )}
    </div>
  );

  return () => (
    <PageFrame title="商品统计">
      <div class={css.page}>
        {isBrandAccount() && <StoreBar name={state.store?.merchantName ?? "全部门店"} onChoose={chooseStore} />}
        <TabBar titles={TABS} current={state.tab} onChange={selectTab} />
        <div class={css.periods}>
          <RadioGroup items={PERIODS} selected={state.segment} onChange={choosePeriod} boxed />
        </div>
        {head()}
        <div class={css.list}>
          <ListView list={state.rows} row={row} empty="暂无数据" />
        </div>
      </div>
    </PageFrame>
  );
});
