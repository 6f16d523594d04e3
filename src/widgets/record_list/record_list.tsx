import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { TabBar } from "#/common/widgets/tab_bar";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { ListParams } from "#/router/path";
import { showConditionPopup } from "#/widgets/filter/condition_popup";
import { TimeStoreFilterTab } from "#/widgets/filter/time_store_filter_tab";
import { MerchantHead } from "#/widgets/store/account_grouping_widget";
import type { RecordList } from "./declaration";
import { RecordCard } from "./record_card";
import css from "./record_list.module.css";
import { RecordListState } from "./record_list_state";
import { SearchBar } from "./search_bar";

/**
 * Builds a page from a declaration: `page<StoreParams>("FeeListPage", (params) => recordList(fees, params))`. A page that needs access
 * to the list's state creates a `RecordListState` and passes that instead of its parameters.
 */
export function recordList<R, F = object>(declared: RecordList<R, F>, given?: ListParams | RecordListState<R, F>) {
  const list = given instanceof RecordListState ? given : new RecordListState(declared, given);
  const { title, search, tabs, filter } = declared;

  const openFilter = async (event: MouseEvent) => {
    const chosen = await showConditionPopup(event.currentTarget as Element, list.current, filter?.rows, filter);
    if (chosen) void list.ask(chosen);
  };

  const row = (record: R, index: number) => {
    const key = String(declared.keyOf?.(record) ?? index);
    if ("row" in declared) return <div key={key}>{declared.row(record, list)}</div>;
    return (
      <RecordCard
        key={key}
        head={"card" in declared ? declared.card(record, list.query) : undefined}
        buttons={declared.buttons?.(record, list.query)}
        onPress={list.press}
        onClick={declared.open && (() => list.open(record))}
      >
        {"content" in declared && declared.content(record, list.query)}
      </RecordCard>
    );
  };
  const header = () => (
    <>
      <div class={css.gap} />
      {declared.header?.(list)}
    </>
  );
  const actions = () => (
    <>
      {declared.actions?.(list)}
      {filter && <Button plain icon="ic_screen" aria-label="筛选" onClick={openFilter} />}
    </>
  );
  const bottom = () =>
    list.createButton && (
      <BottomBar>
        <Button onClick={() => list.create()}>{list.createButton[0]}</Button>
      </BottomBar>
    );

  return () => (
    <PageFrame title={title} v-slots={{ actions, bottom }}>
      <div class={css.column}>
        {(declared.bar === "store" || declared.bar === "storeOrAll") && (
          <MerchantHead
            withAll={declared.bar === "storeOrAll"}
            store={list.query.store}
            onChange={(store: MerchantList) => list.ask({ store })}
          />
        )}
        {declared.bar === "period" && (
          <TimeStoreFilterTab filter={list.query} onChange={(chosen) => list.ask(chosen)} />
        )}
        {search && (
          <SearchBar
            {...search}
            value={list.typed}
            onChange={(text: string) => void list.type(text)}
            onSearch={(text: string) => list.search(text)}
          />
        )}
        {tabs && (
          <TabBar
            titles={tabs.map(([name]) => name)}
            current={tabs.findIndex(([, value]) => value === list.query.tab)}
            onChange={(index: number) => list.ask({ tab: tabs[index]![1] })}
          />
        )}
        <div class={css.list}>
          <ListView list={list.records} row={row} empty={declared.empty ?? "暂无数据"} v-slots={{ header }} />
        </div>
      </div>
    </PageFrame>
  );
}
