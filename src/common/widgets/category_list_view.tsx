import { defineComponent, type VNodeChild } from "vue";
import type { CategoryListState } from "./category_list_state";
import css from "./category_list_view.module.css";
import type { Context } from "./context";
import { GoodsCount } from "./goods_count";
import { ListView } from "./list_view";
import { LoadedView } from "./loaded_view";
import { Nothing } from "./nothing";
import { RefreshView } from "./refresh_view";
import { TreeSetView } from "./tree_setview";

/**
 * Categories on the left, and the selected category's rows on the right. The "top" slot spans both (a store picker, a search bar).
 * The "head" slot is drawn above the rows, and defaults to the row count.
 */
export const CategoryListView = defineComponent(
  <C, T>(
    props: {
      state: CategoryListState<C, T>;
      row: (item: T, index: number) => VNodeChild;
      /** "暂无商品" by default. */
      empty?: string;
      /** As for `ListView`: only for rows that are dragged. */
      rows?: (items: T[]) => VNodeChild;
    },
    { slots }: Context<"top" | "head">,
  ) => {
    const { state, empty = "暂无商品" } = props;
    void state.reload();
    const noCategories = () => (
      <RefreshView onRefresh={() => state.reload()}>
        <Nothing text={empty} />
      </RefreshView>
    );
    const rows = () => {
      const { list } = state;
      if (list) return <ListView key={state.visit} list={list} row={props.row} rows={props.rows} empty={empty} />;
      return <LoadedView loaded={state.nodes} what="分类" draw={noCategories} onRetry={() => state.reload()} />;
    };
    const count = () => state.list && state.list.rows.length > 0 && <GoodsCount count={state.list.total} />;
    return () => (
      <div class={css.view}>
        {slots.top?.()}
        <div class={css.columns}>
          <TreeSetView
            key={state.tree}
            nodes={state.nodes.value ?? []}
            selected={state.key || undefined}
            onSelected={(category: C, key: string) => state.choose(category, key)}
          />
          <div class={css.rows}>
            {slots.head ? slots.head() : count()}
            <div class={css.list}>{rows()}</div>
          </div>
        </div>
      </div>
    );
  },
);
