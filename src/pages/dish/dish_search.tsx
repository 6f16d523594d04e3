import { defineComponent, type VNodeChild } from "vue";
import { bind } from "#/common/form";
import { PagedList } from "#/common/paged_list";
import type { Context } from "#/common/widgets/context";
import { ListView } from "#/common/widgets/list_view";
import { Nothing } from "#/common/widgets/nothing";
import { SearchField } from "#/common/widgets/search_field";
import { Observed } from "#/utils/observed";
import css from "./dish_search.module.css";

const EMPTY = "暂无商品";

/** What is found by a dish's name. `find` answers null after a refusal, and what was found before stays. */
export class DishSearch<T> extends Observed {
  /** Nothing is asked for before the first search. */
  started = false;
  readonly list: PagedList<T>;

  constructor(
    find: (name: string) => Promise<T[] | null>,
    public name = "",
  ) {
    super();
    this.list = new PagedList(async () => {
      const rows = await find(this.name);
      return rows && { rows, more: false };
    });
    this.started = name !== "";
  }

  async search() {
    if (this.started) await this.list.refresh();
    else this.started = true; // the list asks as it appears
  }
}

/** The field and, below it, what was found. "end" stands beside the field. */
export const DishSearchView = defineComponent(
  <T,>(
    props: {
      state: DishSearch<T>;
      row: (item: T) => VNodeChild;
      placeholder: string;
      /** Says how many were found. */
      counted?: boolean;
    },
    { slots }: Context<"end">,
  ) => {
    const { state } = props;
    const search = () => {
      (document.activeElement as HTMLElement | null)?.blur(); // closes the keyboard
      return state.search();
    };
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
              onSearch={search}
            />
            {slots.end?.()}
          </div>
          {counted && list.rows.length > 0 && <p class={css.count}>商品数：{list.rows.length}</p>}
          <div class={css.list}>
            {started ? <ListView list={list} row={row} empty={EMPTY} /> : <Nothing text={EMPTY} />}
          </div>
        </div>
      );
    };
  },
);
