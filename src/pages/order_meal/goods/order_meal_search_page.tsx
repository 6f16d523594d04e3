/*
 * Connects the name field, the search state and the ordering of dishes on one page. The field
 * writes to `state.name`, and `search` reloads `state.found`, which queries with that name. The
 * rows are drawn from `state.dishes`, and each row gets the shared `ordering`.
 */
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { LoadFailed } from "#/common/widgets/load_failed";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { RefreshView } from "#/common/widgets/refresh_view";
import { SearchField } from "#/common/widgets/search_field";
import { page } from "#/router/page";
import { DishOrdering, sheetInSearch } from "./dish_ordering";
import { DishRow } from "./dish_row";
import css from "./order_meal_search_page.module.css";
import { OrderMealSearchPageState } from "./order_meal_search_page_state";

/** Finds dishes by name, and puts them into the cart. */
export const OrderMealSearchPage = page("OrderMealSearchPage", (_, self) => {
  const state = new OrderMealSearchPageState();
  // The dishes are passed as a function because each search replaces the array; an array taken
  // here would stay the one from before the first search.
  const ordering = new DishOrdering(sheetInSearch, () => state.dishes);
  // The search field, pulling to refresh and the retry button all run this.
  const search = () => state.found.reload();
  const bar = () => (
    <header class={css.bar}>
      <SearchField class={css.field} {...bind(state, "name")} placeholder="请输入菜品名称" focused onSearch={search} />
      <Button plain look="main" onClick={() => self.close()}>
        取消
      </Button>
    </header>
  );
  return () => (
    <PageFrame v-slots={{ bar }}>
      <RefreshView onRefresh={search}>
        {state.dishes.map((dish) => (
          <DishRow key={String(dish.goodsId)} dish={dish} ordering={ordering} />
        ))}
        {state.found.value?.length === 0 && <Nothing text="没有找到菜品" />}
        {state.found.status === "failed" && <LoadFailed text="菜品未能加载" onRetry={search} />}
      </RefreshView>
    </PageFrame>
  );
});
