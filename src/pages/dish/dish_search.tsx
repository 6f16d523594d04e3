import { defineComponent, type VNodeChild } from "vue";
import { bind } from "#/common/form";
import type { Context } from "#/common/widgets/context";
import { GoodsCount } from "#/common/widgets/goods_count";
import { ListView } from "#/common/widgets/list_view";
import { Nothing } from "#/common/widgets/nothing";
import { SearchField } from "#/common/widgets/search_field";
import css from "./dish_search.module.css";
import type { DishSearch } from "./dish_search_state";

const EMPTY = "暂无商品";

/** The search field with its results below. The "end" slot is drawn beside the field. */
export const DishSearchView = defineComponent(
  <T,>(
    props: {
      state: DishSearch<T>;
      row: (item: T) => VNodeChild;
      placeholder: string;
      /** Shows the number of results. */
      counted?: boolean;
    },
    { slots }: Context<"end">,
  ) => {
    const { state } = props;
    return () => {
      const { row, placeholder, counted } = props;
      const { started, list } = state;
      return (
        <div class={css.search}>
          <div class={css.bar}>
            <SearchField
              class={css.field}
              focused
              placeholder={placeholder}
              {...bind(state, "name")}
              onSearch={() => state.search()}
            />
            {slots.end?.()}
          </div>
          {counted && list.rows.length > 0 && <GoodsCount count={list.rows.length} />}
          <div class={css.list}>
            {started ? <ListView list={list} row={row} empty={EMPTY} /> : <Nothing text={EMPTY} />}
          </div>
        </div>
      );
    };
  },
);
